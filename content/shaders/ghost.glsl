// A figure of pale light: clear where it faces the eye, bright along its edges.
#include "parts/corner.glsl"
#include "parts/frame.glsl"

#ifdef VERTEX
out vec3 place;
out vec3 normal;

void main() {
  vec3 modelPlace = cornerPlace;
  vec3 modelNormal = cornerNormal;
#ifdef SKINNED
  moveByBones(modelPlace, modelNormal);
#endif
  place = placeInWorld(modelPlace);
  normal = normalInWorld(modelNormal);
  gl_Position = toScreen * vec4(place, 1.0);
}
#endif

#ifdef FRAGMENT
uniform vec4 _Color = vec4(1.0);
uniform vec4 _Edge = vec4(1.0); // where the surface turns away
in vec3 place;
in vec3 normal;
out vec4 seen;

void main() {
  vec3 toEye = eye.xyz - place;
  float far = length(toEye);
  toEye /= far;
  vec4 haze = fogAt(place, toEye, far);
  float edge = 1.0 - clamp(dot(normalize(normal), toEye), 0.0, 1.0);
  vec4 light = mix(_Color, _Edge, edge * edge);
  seen = mixed(vec4(toScreenColour(mix(light.rgb, haze.rgb, haze.a)), light.a));
}
#endif
