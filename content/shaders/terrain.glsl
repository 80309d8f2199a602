// Ground of up to four pictures. The corner colours say how much of each lies there; where they say nothing, it is the first.
#include "parts/corner.glsl"
#include "parts/light.glsl"
#define PAINTED

#ifdef VERTEX
uniform vec4 _Color = vec4(1.0);
uniform float _Rough = 0.9;

Surface surfaceAtCorner() {
  return Surface(_Color.rgb, vec3(0.0), _Rough, 0.0, 0.0, 1.0);
}

vec4 paintPlace() {
  return vec4(cornerUv.xy, 0.0, 0.0);
}
#endif

#ifdef FRAGMENT
uniform sampler2D _Tex1;
uniform sampler2D _Tex2;
uniform sampler2D _Tex3;
uniform sampler2D _Tex4;
uniform vec4 _Tex1_Tiling = vec4(1.0);
uniform vec4 _Tex2_Tiling = vec4(1.0);
uniform vec4 _Tex3_Tiling = vec4(1.0);
uniform vec4 _Tex4_Tiling = vec4(1.0);

vec4 paint(vec4 uv, vec4 weights) {
  vec4 shares = max(weights, 0.0);
  float sum = dot(shares, vec4(1.0));
  shares = sum > 0.001 ? shares / sum : vec4(1.0, 0.0, 0.0, 0.0);
  vec3 colour = texture(_Tex1, uv.xy * _Tex1_Tiling.xy).rgb * shares.x;
  colour += texture(_Tex2, uv.xy * _Tex2_Tiling.xy).rgb * shares.y;
  colour += texture(_Tex3, uv.xy * _Tex3_Tiling.xy).rgb * shares.z;
  colour += texture(_Tex4, uv.xy * _Tex4_Tiling.xy).rgb * shares.w;
  return vec4(colour, 1.0);
}
#endif

#include "parts/surface.glsl"
