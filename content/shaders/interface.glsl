// Interfaces: every item is one rectangle that paints a shape, its shadow or a picture, with edges worked out for each pixel.
// Colours stay as designers write them (sRGB) and are blended so, as pages are.

const uint SHAPE = 0u;
const uint SHADOW = 1u;
const uint PICTURE = 2u;
const uint OUTLINE = 3u;

#ifdef VERTEX
layout(location = 0) in vec4 axes;
layout(location = 1) in vec4 area;
layout(location = 2) in vec4 corners;
layout(location = 3) in vec4 part;
layout(location = 4) in vec4 clip;
layout(location = 5) in vec4 place;
layout(location = 6) in uvec4 colours;
layout(location = 7) in uvec4 more;
uniform vec2 screen;

out vec2 at;          // from the middle of the item, in its own units; in those of the outline, if it is one
out vec2 pixel;
out vec2 share;       // from the lower left corner (0) to the upper right one (1)
flat out vec2 halfSize;
flat out vec4 radii;
flat out vec4 shown;
flat out vec4 detail;
flat out vec2 measures;
flat out uvec4 tints;
flat out uvec2 kind;

void main() {
  vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);

  // One pixel more on each side for smooth edges, and room for softness.
  vec2 margin = vec2(length(axes.zw), length(axes.xy)) / max(abs(axes.x * axes.w - axes.y * axes.z), 1e-6);
  if (more.y == SHADOW) margin += 3.0 * place.w;
  vec2 from = area.xy - margin + corner * (area.zw + 2.0 * margin);

  halfSize = area.zw * 0.5;
  at = from - area.xy - halfSize;
  if (more.y == OUTLINE) at = part.xy + (from - area.xy) / area.zw * part.zw;
  share = (from - area.xy) / max(area.zw, vec2(1e-6));
  pixel = place.xy + from.x * axes.xy + from.y * axes.zw;
  radii = corners;
  shown = clip;
  detail = part;
  measures = place.zw;
  tints = colours;
  kind = more.xy;
  gl_Position = vec4(pixel / screen * 2.0 - 1.0, 0.0, 1.0);
}
#else

uniform sampler2D picture;
uniform sampler2D outlines;

in vec2 at;
in vec2 pixel;
in vec2 share;
flat in vec2 halfSize;
flat in vec4 radii;
flat in vec4 shown;
flat in vec4 detail;
flat in vec2 measures;
flat in uvec4 tints;
flat in uvec2 kind;
out vec4 seen;

vec4 unpack(uint colour) {
  return vec4(uvec4(colour, colour >> 8, colour >> 16, colour >> 24) & 255u) / 255.0;
}

// With colours multiplied by opacity, so that gradients to nothing keep their tone.
vec4 weigh(vec4 colour) {
  return vec4(colour.rgb * colour.a, colour.a);
}

float radiusAt(vec2 from) {
  vec2 side = from.x < 0.0 ? radii.xw : radii.yz;
  return from.y > 0.0 ? side.x : side.y;
}

// Distance to the outline of a box with round corners, below 0 inside, in units of one pixel there.
float outline(vec2 from, vec2 reach, float radius, vec2 stepX, vec2 stepY, out float unit) {
  vec2 beyond = abs(from) - reach + radius;
  vec2 way = beyond.x > beyond.y ? vec2(1.0, 0.0) : vec2(0.0, 1.0);
  float far = max(beyond.x, beyond.y);
  if (min(beyond.x, beyond.y) > 0.0) {
    far = length(beyond);
    way = beyond / far;
  }
  way *= sign(from);
  unit = max(length(vec2(dot(way, stepX), dot(way, stepY))), 1e-6);
  return (far - radius) / unit;
}

vec2 erf2(vec2 x) {
  vec2 s = sign(x), a = abs(x);
  x = 1.0 + (0.278393 + (0.230389 + 0.078108 * (a * a)) * a) * a;
  x *= x;
  return s - s / (x * x);
}

// Share of a blurred box with round corners at a place: exact along x, summed up along y.
float softBox(vec2 from, float blur) {
  float radius = radiusAt(from);
  float low = clamp(-3.0 * blur, from.y - halfSize.y, from.y + halfSize.y);
  float high = clamp(3.0 * blur, from.y - halfSize.y, from.y + halfSize.y);
  float stride = (high - low) / 5.0;
  float sum = 0.0;
  for (int i = 0; i < 5; i++) {
    float y = low + (float(i) + 0.5) * stride;
    float curve = min(halfSize.y - radius - abs(from.y - y), 0.0);
    float reach = halfSize.x - radius + sqrt(max(0.0, radius * radius - curve * curve));
    vec2 ends = 0.5 + 0.5 * erf2((from.x + vec2(-reach, reach)) * (0.70710678 / blur));
    sum += (ends.y - ends.x) * exp(-0.5 * y * y / (blur * blur)) * stride;
  }
  return sum * 0.39894228 / blur;
}

vec4 read(int place) {
  return texelFetch(outlines, ivec2(place & 1023, place >> 10), 0);
}

// Share of a pixel that an outline covers. Each curve climbs; what lies to its left belongs to the area, or no longer does.
float fillOf(vec2 from, vec2 size) {
  int book = int(radii.x);
  float low = from.y - size.y * 0.5, high = low + size.y;
  vec2 bands = clamp((vec2(low, high) - radii.z) * radii.w, 0.0, radii.y - 1.0);
  int next = book + int(read(book + int(bands.x)).x);
  int end = book + int(read(book + int(bands.y)).y);
  float sum = 0.0;
  for (; next < end; next += 2) {
    vec4 first = read(next), last = read(next + 1);
    vec2 heights = clamp(vec2(low, high), first.y, last.y);
    if (heights.y <= heights.x) continue;

    // Where the curve enters and leaves the pixel's row, and how much of the row lies to the left of it between.
    vec2 climb = first.zw - first.xy, bend = last.xy - first.zw - climb;
    vec2 gain = heights - first.y;
    vec2 time = gain / (climb.y + sqrt(max(climb.y * climb.y + bend.y * gain, 0.0)) + 1e-9);
    vec2 x = ((bend.x * time + 2.0 * climb.x) * time + first.x - from.x) / size.x + 0.5;
    vec2 held = clamp(x, 0.0, 1.0);
    vec2 area = held * (x - 0.5 * held);
    float width = x.y - x.x;
    sum += last.z * (heights.y - heights.x) * (abs(width) > 1e-3 ? (area.y - area.x) / width : 0.5 * (held.x + held.y));
  }
  return min(abs(sum) / size.y, 1.0);
}

void main() {
  vec2 stepX = dFdx(at), stepY = dFdy(at);
  vec2 inside = clamp(min(pixel - shown.xy, shown.zw - pixel) + 0.5, 0.0, 1.0);
  float cover = inside.x * inside.y;
  vec2 way = clamp(share, 0.0, 1.0);
  vec4 colour = mix(
    mix(weigh(unpack(tints.w)), weigh(unpack(tints.z)), way.x),
    mix(weigh(unpack(tints.x)), weigh(unpack(tints.y)), way.x), way.y);
  float unit;

  if (kind.y == OUTLINE) {
    cover *= fillOf(at, vec2(length(vec2(stepX.x, stepY.x)), length(vec2(stepX.y, stepY.y))));
  } else if (kind.y == SHADOW) {
    float blur = measures.y;
    cover *= blur > 0.0 ? softBox(at, blur) : clamp(0.5 - outline(at, halfSize, radiusAt(at), stepX, stepY, unit), 0.0, 1.0);

    // Nothing falls on what throws it, which may be see-through.
    vec2 back = at + detail.xy;
    float thrower = outline(back, halfSize - detail.z, max(0.0, radiusAt(back) - detail.z), stepX, stepY, unit);
    cover *= clamp(0.5 + thrower, 0.0, 1.0);
  } else {
    float far = outline(at, halfSize, radiusAt(at), stepX, stepY, unit);
    cover *= clamp(0.5 - far, 0.0, 1.0);
    if (kind.y == PICTURE) colour *= weigh(texture(picture, detail.xy + way * detail.zw));
    if (measures.x > 0.0) colour = mix(colour, weigh(unpack(kind.x)), clamp(0.5 + far + measures.x / unit, 0.0, 1.0));
  }

  seen = colour * cover;
}
#endif
