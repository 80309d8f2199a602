// Built surfaces with a picture that repeats over their first texture coordinates. Their corner colours are light baked into them; none is dark.
// With _CornerShade at 1 they darken the surface instead.
#include "parts/corner.glsl"
#include "parts/light.glsl"
#define PAINTED

#ifdef VERTEX
uniform vec4 _Color = vec4(1.0);
uniform vec4 _Emissive = vec4(0.0, 0.0, 0.0, 1.0);
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);
uniform float _Rough = 0.7;
uniform float _Metal = 0.0;
uniform float _Glow = 0.0;
uniform float _CornerShade = 0.0;

Surface surfaceAtCorner() {
  vec3 baked = max(cornerColour.rgb, 0.0);
  vec3 colour = _Color.rgb * mix(vec3(1.0), baked, _CornerShade);
  return Surface(colour, _Color.rgb * baked * (1.0 - _CornerShade) + _Emissive.rgb, _Rough, _Metal, _Glow, _Color.a);
}

vec4 paintPlace() {
  return vec4(cornerUv.xy * _MainTex_ST.xy + _MainTex_ST.zw, 0.0, 0.0);
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;

vec4 paint(vec4 uv, vec4 weights) {
  return texture(_MainTex, uv.xy);
}
#endif

#include "parts/surface.glsl"
