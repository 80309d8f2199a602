// A painted backdrop of two pictures that slide on their own: a sky, and land before it that is see-through where the sky shows.
#include "parts/corner.glsl"

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform sampler2D _SecondaryTex;
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);
uniform vec4 _SecondaryTex_ST = vec4(1.0, 1.0, 0.0, 0.0);

vec4 look(vec2 uv, vec4 tint) {
  vec2 place = (uv - _MainTex_ST.zw) / _MainTex_ST.xy;
  vec4 land = texture(_SecondaryTex, place * _SecondaryTex_ST.xy + _SecondaryTex_ST.zw);
  return mix(texture(_MainTex, uv), vec4(land.rgb, 1.0), land.a) * tint;
}
#endif

#include "parts/flat.glsl"
