// A picture that no light changes: signs, sprites, distant scenery.
#include "parts/corner.glsl"

#ifdef FRAGMENT
uniform sampler2D _MainTex;

vec4 look(vec2 uv, vec4 tint) {
  return texture(_MainTex, uv) * tint;
}
#endif

#include "parts/flat.glsl"
