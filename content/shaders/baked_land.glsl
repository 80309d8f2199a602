// Ground of three pictures. The second texture coordinates say how much of the first two lies there; the third one takes the rest.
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
  return vec4(cornerUv.xy, max(cornerUv1.xy, 0.0));
}
#endif

#ifdef FRAGMENT
uniform sampler2D _Tex1;
uniform sampler2D _Tex2;
uniform sampler2D _Tex3;

vec4 paint(vec4 uv, vec4 weights) {
  vec2 shares = uv.zw / max(1.0, uv.z + uv.w);
  vec3 colour = texture(_Tex1, uv.xy).rgb * shares.x + texture(_Tex2, uv.xy).rgb * shares.y;
  return vec4(colour + texture(_Tex3, uv.xy).rgb * (1.0 - shares.x - shares.y), 1.0);
}
#endif

#include "parts/surface.glsl"
