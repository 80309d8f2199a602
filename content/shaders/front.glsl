// Fronts and roofs of houses: pictures with straight edges that stay sharp however near. Where one is see-through, light shines out of the house,
// _Shine times as bright as the picture. Corner colours are light baked into them; on walls, where they are white at the foot and black at the top,
// it is the street's, which has the colour _Street and _Fade to keep it low.
#include "parts/corner.glsl"
#include "parts/light.glsl"
#define PAINTED
#define SHINING

#ifdef VERTEX
uniform vec4 _Color = vec4(1.0);
uniform float _Rough = 0.8;

Surface surfaceAtCorner() {
  return Surface(_Color.rgb, vec3(0.0), _Rough, 0.0, 0.0, 1.0);
}

vec4 paintPlace() {
  return cornerUv;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform float _Shine = 0.0;
uniform vec4 _Street = vec4(1.0);
uniform float _Fade = 1.0;

// From the middle of one pixel to the middle of the next within a single pixel of the screen. Of pictures that lie side by side, z and w are the
// edges of this one; others must not show there.
vec4 sharp(vec4 uv) {
  vec2 size = vec2(textureSize(_MainTex, 0));
  vec2 place = uv.xy * size;
  vec2 right = dFdx(place) * 0.6;
  vec2 up = dFdy(place) * 0.6;
  vec2 wide = clamp(fwidth(place), 0.0001, 1.0);
  vec2 seam = floor(place + 0.5);
  place = seam + clamp((place - seam) / wide, -0.5, 0.5);
  if (uv.w > uv.z) {
    float edge = min(max(0.5, max(length(right), length(up))), (uv.w - uv.z) * size.x * 0.5);
    place.x = clamp(place.x, uv.z * size.x + edge, uv.w * size.x - edge);
  }

  return textureGrad(_MainTex, place / size, right / size, up / size);
}

vec4 paint(vec4 uv, vec4 weights) {
  return vec4(sharp(uv).rgb, 1.0);
}

vec3 shine(vec4 uv, vec4 weights) {
  vec4 picture = sharp(uv);
  return toLight(picture.rgb) * (_Shine * (1.0 - picture.a) + _Street.rgb * pow(max(weights.rgb, 0.0), vec3(_Fade)));
}
#endif

#include "parts/surface.glsl"
