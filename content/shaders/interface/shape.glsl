// A box with a gradient and an edge.
#include "box.glsl"

#ifdef VERTEX
flat out vec4 edge;
flat out float edgeWidth;

void main() {
  placeBox(1.0, 0.0);
  edge = unpack(more.x);
  edgeWidth = place.z;
}
#else
flat in vec4 edge;
flat in float edgeWidth;

void main() {
  vec2 outside = pixelsOutside(at, halfSize, radiusAt(at), dFdx(at), dFdy(at));
  vec4 colour = edgeWidth > 0.0 ? mix(tint, edge, clamp(0.5 + outside.x + edgeWidth / outside.y, 0.0, 1.0)) : tint;

  // Less than one step of colour, by chance: dark gradients would show their steps as bands.
  float chance = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5;
  colour += chance * 0.0038 * colour.a;
  seen = colour * (uncut() * clamp(0.5 - outside.x, 0.0, 1.0) * swept(outside.y));
}
#endif
