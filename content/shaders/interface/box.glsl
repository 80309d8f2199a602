// Boxes with round corners, a radius for each.
#include "item.glsl"

#ifdef VERTEX
out vec2 at;              // from the middle, in the box's own units
flat out vec2 halfSize;
flat out vec4 radii;

void placeBox(float softness) {
  halfSize = area.zw * 0.5;
  at = placeCorner(softness) - area.xy - halfSize;
  radii = numbers;
}
#else
in vec2 at;
flat in vec2 halfSize;
flat in vec4 radii;

float radiusAt(vec2 from) {
  vec2 side = from.x < 0.0 ? radii.xw : radii.yz;
  return from.y > 0.0 ? side.x : side.y;
}

// Pixels from the outline, below 0 inside. In w: how many units one pixel is there.
vec2 pixelsOutside(vec2 from, vec2 reach, float radius, vec2 stepX, vec2 stepY) {
  vec2 beyond = abs(from) - reach + radius;
  vec2 round = max(beyond, 0.0);
  float far = length(round);
  vec2 way = far > 0.0 ? round / far : (beyond.x > beyond.y ? vec2(1.0, 0.0) : vec2(0.0, 1.0));
  way *= sign(from);
  float unit = max(length(vec2(dot(way, stepX), dot(way, stepY))), 1e-6);
  return vec2((far + min(max(beyond.x, beyond.y), 0.0) - radius) / unit, unit);
}
#endif
