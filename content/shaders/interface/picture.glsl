// A picture in a box.
#include "box.glsl"

#ifdef VERTEX
out vec2 uv;

void main() {
  placeBox(0.0);
  uv = part.xy + (at / area.zw + 0.5) * part.zw;
}
#else
uniform sampler2D picture;
in vec2 uv;

void main() {
  vec4 colour = texture(picture, uv);
  colour.rgb *= colour.a;
  vec2 outside = pixelsOutside(at, halfSize, radiusAt(at), dFdx(at), dFdy(at));
  seen = colour * tint * (uncut() * clamp(0.5 - outside.x, 0.0, 1.0));
}
#endif
