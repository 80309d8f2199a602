// Letters and icons, drawn from their curves: for each pixel the share of it that lies inside.
#include "item.glsl"

#ifdef VERTEX
out vec2 at;              // from the lower left corner of the outline, in its own units
flat out vec4 cells;      // where they begin in the book, columns, rows
flat out vec2 cellSize;

void main() {
  at = (placeCorner(0.6, 0.0) - area.xy) / area.zw * part.xy;
  cells = numbers;
  cellSize = part.zw;
}
#else
uniform sampler2D outlines;
in vec2 at;
flat in vec4 cells;
flat in vec2 cellSize;

vec4 read(int place) {
  return texelFetch(outlines, ivec2(place & 1023, place >> 10), 0);
}

// Each cell lists the lines near it, and what those to its right amount to. What lies to the left of a line that climbs
// belongs to the area; what lies to the left of one that falls doesn't.
float fill(vec2 size) {
  int book = int(cells.x);
  vec2 cell = floor(clamp(at / cellSize, vec2(0.0), cells.yz - 1.0));
  vec4 list = read(book + int(cell.y * cells.y + cell.x));
  float low = at.y - size.y * 0.5, high = low + size.y;
  float sum = list.z * size.y;
  for (int next = book + int(list.x), end = book + int(list.y); next < end; next++) {
    vec4 line = read(next);
    vec2 heights = clamp(line.yz, low, high);

    // Where it enters and leaves the pixel's row, and how much of the row lies to the left of it between.
    vec2 x = (line.x + (heights - line.y) * line.w - at.x) / size.x + 0.5;
    vec2 held = clamp(x, 0.0, 1.0);
    vec2 left = held * (x - 0.5 * held);
    float width = x.y - x.x;
    sum += (heights.y - heights.x) * (abs(width) > 1e-3 ? (left.y - left.x) / width : 0.5 * (held.x + held.y));
  }
  return clamp(sum / size.y, 0.0, 1.0);
}

void main() {
  vec2 stepX = dFdx(at), stepY = dFdy(at);
  seen = tint * (uncut() * fill(vec2(length(vec2(stepX.x, stepY.x)), length(vec2(stepX.y, stepY.y)))));
}
#endif
