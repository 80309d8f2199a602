// Letters and icons, drawn from their curves: for each pixel the share of it that lies inside.
#include "item.glsl"

#ifdef VERTEX
out vec2 at;              // in the outline's own units
flat out vec4 book;       // where it begins, number of bands, lowest height, bands in one unit

void main() {
  at = part.xy + (placeCorner(1.0, 0.0) - area.xy) / area.zw * part.zw;
  book = numbers;
}
#else
uniform sampler2D outlines;
in vec2 at;
flat in vec4 book;

vec4 read(int place) {
  return texelFetch(outlines, ivec2(place & 1023, place >> 10), 0);
}

// Each curve climbs. What lies to the left of it belongs to the area, or no longer does.
float fill(vec2 size) {
  int first = int(book.x);
  float low = at.y - size.y * 0.5, high = low + size.y;
  vec2 bands = clamp((vec2(low, high) - book.z) * book.w, 0.0, book.y - 1.0);
  int next = first + int(read(first + int(bands.x)).x);
  int end = first + int(read(first + int(bands.y)).y);
  float sum = 0.0;
  for (; next < end; next += 2) {
    vec4 start = read(next), stop = read(next + 1);
    vec2 heights = clamp(vec2(low, high), start.y, stop.y);

    // Where the curve enters and leaves the pixel's row, and how much of the row lies to the left of it between.
    vec2 climb = start.zw - start.xy, bend = stop.xy - start.zw - climb;
    vec2 gain = heights - start.y;
    vec2 time = gain / (climb.y + sqrt(max(climb.y * climb.y + bend.y * gain, 0.0)) + 1e-9);
    vec2 x = ((bend.x * time + 2.0 * climb.x) * time + start.x - at.x) / size.x + 0.5;
    vec2 held = clamp(x, 0.0, 1.0);
    vec2 left = held * (x - 0.5 * held);
    float width = x.y - x.x;
    sum += stop.z * (heights.y - heights.x) * (abs(width) > 1e-3 ? (left.y - left.x) / width : 0.5 * (held.x + held.y));
  }
  return clamp(sum / size.y, 0.0, 1.0);
}

void main() {
  vec2 stepX = dFdx(at), stepY = dFdy(at);
  seen = tint * (uncut() * fill(vec2(length(vec2(stepX.x, stepY.x)), length(vec2(stepX.y, stepY.y)))));
}
#endif
