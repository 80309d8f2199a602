// A picture in a box.
#include "box.glsl"

#ifdef VERTEX
out vec2 uv;
flat out float greyness;
flat out float isWeighed; // its colours are multiplied by opacity already

void main() {
  // Parts of a picture that lie side by side must not show a seam: upright ones have no smooth edges.
  bool isHard = place.w > 0.0;
  placeBox(isHard ? 0.0 : 1.0, 0.0);
  if (isHard) halfSize *= 2.0;
  greyness = uintBitsToFloat(more.z);
  isWeighed = float(more.w);

  // The picture stays upright in a box that leans, and fills it as far as its ends reach.
  float lean = place.z;
  vec2 upright = vec2(at.x + lean * at.y, at.y);
  vec2 reach = vec2(area.z + abs(lean) * area.w, area.w);
  uv = part.xy + (upright / reach + 0.5) * part.zw;
}
#else
uniform sampler2D picture;
in vec2 uv;
flat in float greyness;
flat in float isWeighed;

void main() {
  vec4 colour = texture(picture, uv);
  colour.rgb = mix(colour.rgb, vec3(dot(colour.rgb, vec3(0.299, 0.587, 0.114))), greyness) * max(isWeighed, colour.a);
  vec2 outside = pixelsOutside(at, halfSize, radiusAt(at), dFdx(at), dFdy(at));
  seen = colour * tint * (uncut() * clamp(0.5 - outside.x, 0.0, 1.0) * swept(outside.y));
}
#endif
