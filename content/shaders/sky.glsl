// The sky behind everything: three colours over its height and a glow around the sun.
#include "parts/frame.glsl"
#include "parts/screen.glsl"

#ifdef VERTEX
uniform mat4 toWorldWay;
out vec3 way;

void main() {
  gl_Position = vec4(screenCorner(), 1.0, 1.0);
  way = (toWorldWay * gl_Position).xyz;
}
#endif

#ifdef FRAGMENT
in vec3 way;
out vec4 seen;

void main() {
  seen = vec4(toScreenColour(mix(skyAt(normalize(way)), fog.rgb, sunLight.w)), 1.0);
}
#endif
