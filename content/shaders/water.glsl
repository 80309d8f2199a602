// Water with glints that drift along it. The first texture coordinates count its widths along the flow, and run from 0 to 1 across; red corners flow
// fast and white. Water without them lies still.
#include "parts/corner.glsl"
#include "parts/light.glsl"
#define PAINTED

#ifdef VERTEX
uniform vec4 _Color = vec4(1.0);
uniform float _Rough = 0.12;

Surface surfaceAtCorner() {
  return Surface(_Color.rgb, vec3(0.0), _Rough, 0.0, 0.0, _Color.a);
}

vec4 paintPlace() {
  return vec4(cornerUv.xy, cornerUv.z < 0.0 ? 0.0 : 1.0, max(cornerColour.r, 0.0));
}
#endif

#ifdef FRAGMENT
uniform float _Flow = 0.12;     // widths in a second
uniform float _Glints = 0.4;    // how much of the water has them
uniform vec4 _Foam = vec4(1.9, 1.4, 1.25, 1.0); // times the water's own colour

float chance(vec2 place) {
  vec3 mixed = fract(vec3(place.xyx) * 0.1031);
  mixed += dot(mixed, mixed.yzx + 33.33);
  return fract((mixed.x + mixed.y) * mixed.z);
}

// Long drops in rows that drift by, each as fast as it likes. Far away they melt into one.
float glints(vec2 place, float speed, float share) {
  float row = floor(place.y);
  float own = chance(vec2(row, 7.0));
  float along = place.x - eye.w * speed * (0.7 + 0.6 * own) + own * 19.0;
  float drop = chance(vec2(floor(along), row));
  vec2 inside = vec2(fract(along), fract(place.y)) * 2.0 - 1.0;
  float thickness = (0.15 + 0.5 * own) * (1.0 - inside.x * inside.x);
  float soft = fwidth(place.y) * 2.0;
  float shape = 1.0 - smoothstep(thickness - soft, thickness + soft, abs(inside.y));
  return step(1.0 - share, drop) * mix(shape, 0.3, smoothstep(0.4, 1.0, soft));
}

vec4 paint(vec4 uv, vec4 weights) {
  float calm = glints(uv.xy * vec2(1.1, 15.0), 1.1 * _Flow, _Glints);
  float fast = glints(uv.xy * vec2(1.8, 19.0) + 5.0, 7.0 * _Flow, 0.75) * uv.w;
  return vec4(mix(vec3(1.0), _Foam.rgb, uv.z * max(0.6 * calm, fast)), 1.0);
}
#endif

#include "parts/surface.glsl"
