// People of a crowd. The picture says whose colour each place has: red for _PartsColorR (skin), green for _PartsColorG (shirt), blue for
// _PartsColorB (trousers), the fourth channel for _PartsColorA (shoes), all four together for white. It holds outfits side by side, between
// which the place of _MainTex chooses.
#include "parts/corner.glsl"
#include "parts/light.glsl"
#define PAINTED

#ifdef VERTEX
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);
uniform float _Rough = 0.8;

Surface surfaceAtCorner() {
  return Surface(cornerColour.a < 0.0 ? vec3(1.0) : cornerColour.rgb, vec3(0.0), _Rough, 0.0, 0.0, 1.0);
}

vec4 paintPlace() {
  return vec4(cornerUv.xy * _MainTex_ST.xy + _MainTex_ST.zw, 0.0, 0.0);
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _PartsColorR = vec4(1.0);
uniform vec4 _PartsColorG = vec4(1.0);
uniform vec4 _PartsColorB = vec4(1.0);
uniform vec4 _PartsColorA = vec4(1.0);

vec4 paint(vec4 uv, vec4 weights) {
  vec4 share = texture(_MainTex, uv.xy);
  vec3 colour = _PartsColorR.rgb * share.r + _PartsColorG.rgb * share.g + _PartsColorB.rgb * share.b + _PartsColorA.rgb * share.a;
  float white = min(min(share.r, share.g), min(share.b, share.a));
  return vec4(toScreenColour(mix(min(colour, 1.0), vec3(1.0), white)), 1.0);
}
#endif

#include "parts/surface.glsl"
