// Soft and round, without a picture: dust, snow, halos. Needs texture coordinates from (0, 0) to (1, 1); a mesh without them fades by its corners alone.
#include "parts/corner.glsl"

#ifdef FRAGMENT
vec4 look(vec2 uv, vec4 tint) {
  vec2 off = uv * 2.0 - 1.0;
  float inside = max(0.0, 1.0 - dot(off, off));
  return vec4(tint.rgb, tint.a * (uv.x < 0.0 ? 1.0 : inside * inside));
}
#endif

#include "parts/flat.glsl"
