// Boxes with round corners, a radius for each.
#include "item.glsl"

#ifdef VERTEX
out vec2 at;              // from the middle, in the box's own units
flat out vec2 halfSize;
flat out vec4 radii;
flat out vec3 sweep;      // the way to where a part of a full turn ends; above 0 in z for more than half a turn, below for less

void placeBox(float pixels, float softness) {
  halfSize = area.zw * 0.5;
  at = placeCorner(pixels, softness) - area.xy - halfSize;
  radii = numbers;
  float turn = uintBitsToFloat(more.y);
  float angle = turn * 6.2831853;
  sweep = turn < 1.0 ? vec3(sin(angle), cos(angle), turn - 0.5) : vec3(0.0);
}
#else
in vec2 at;
flat in vec2 halfSize;
flat in vec4 radii;
flat in vec3 sweep;

float radiusAt(vec2 from) {
  vec2 side = from.x < 0.0 ? radii.xw : radii.yz;
  return from.y > 0.0 ? side.x : side.y;
}

// Share of a pixel that lies within the part of a full turn that there is.
float swept(float unit) {
  float begun = at.x, left = sweep.x * at.y - sweep.y * at.x;
  float inside = sweep.z > 0.0 ? max(begun, left) : min(begun, left);
  return sweep.xy == vec2(0.0) ? 1.0 : clamp(0.5 + inside / unit, 0.0, 1.0);
}

// Pixels from the outline, below 0 inside, and how many units one pixel is there.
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
