// Comes last in the shader of what shines by itself. It has before it, in the fragment stage:
//   vec4 look(vec2 uv, vec4 tint)   a colour as the screen has it, and opacity
// The tint is material colour times corner colour.
#include "frame.glsl"

#ifdef VERTEX
uniform vec4 _Color = vec4(1.0);
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);
uniform float _Fog = 1.0; // how much of the fog lies over it
out vec2 uv;
out vec4 tint;
out vec4 haze;

void main() {
  vec3 modelPlace = cornerPlace;
#ifdef SKINNED
  vec3 modelNormal = cornerNormal;
  moveByBones(modelPlace, modelNormal);
#endif
  vec3 place = placeInWorld(modelPlace);
  gl_Position = toScreen * vec4(place, 1.0);
  uv = cornerUv.xy * _MainTex_ST.xy + _MainTex_ST.zw;
  vec4 own = _Color * copyColour * (cornerColour.a < 0.0 ? vec4(1.0) : cornerColour);
  tint = vec4(toScreenColour(own.rgb), own.a);

  vec3 toEye = eye.xyz - place;
  float far = length(toEye);
  vec4 fogHere = fogAt(place, toEye / far, far);
  haze = vec4(toScreenColour(fogHere.rgb), fogHere.a * _Fog);
}
#endif

#ifdef FRAGMENT
in vec2 uv;
in vec4 tint;
in vec4 haze;
out vec4 seen;

void main() {
  seen = look(uv, tint);
#ifdef CUTOUT
  if (seen.a < 0.5) discard;
#endif
#ifdef ADDITIVE
  seen.a *= 1.0 - haze.a;
#else
  seen.rgb = mix(seen.rgb, haze.rgb, haze.a);
#endif
  seen = mixed(seen);
}
#endif
