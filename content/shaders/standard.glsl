// The surface of most things: material colour times corner colour. Merged meshes bring roughness, metal and glow in their corners.
#include "parts/corner.glsl"
#include "parts/light.glsl"

#ifdef VERTEX
uniform vec4 _Color = vec4(1.0);
uniform vec4 _Emissive = vec4(0.0, 0.0, 0.0, 1.0);
uniform float _Rough = 0.7;
uniform float _Metal = 0.0;
uniform float _Glow = 0.0;

Surface surfaceAtCorner() {
  vec4 own = cornerColour.a < 0.0 ? vec4(1.0) : cornerColour;
  vec3 finish = cornerFinish.x < 0.0 ? vec3(_Rough, _Metal, _Glow) : cornerFinish.xyz;
  return Surface(_Color.rgb * own.rgb, _Emissive.rgb, finish.x, finish.y, finish.z, _Color.a * own.a);
}
#endif

#include "parts/surface.glsl"
