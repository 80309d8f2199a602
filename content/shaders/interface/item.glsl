// Interfaces are painted as rectangles, each with a shader that works out its edges for each pixel.
// Colours stay as designers write them (sRGB) and are blended so. They are multiplied by opacity, so that gradients to
// nothing keep their tone.
#ifdef VERTEX
layout(location = 0) in vec4 axes;      // of the painted thing, in pixels
layout(location = 1) in vec4 area;      // lower left corner and size in its space
layout(location = 2) in vec4 numbers;   // radii of the corners, or where an outline stands in the book
layout(location = 3) in vec4 part;
layout(location = 4) in vec4 clip;      // left, bottom, right, top, in pixels
layout(location = 5) in vec4 place;     // origin in pixels, width of the edge, softness
layout(location = 6) in uvec4 colours;  // upper left, upper right, lower right, lower left
layout(location = 7) in uvec4 more;     // colour of the edge; sweep and greyness as the bits of a float
uniform mat4 toScreen;           // from painted pixels, which may lie on a panel in the world
uniform float grain = 1.0;       // painted pixels in one of the screen

out vec2 pixel;
out vec4 tint;
flat out vec4 shown;

vec4 unpack(uint colour) {
  vec4 parts = vec4(uvec4(colour, colour >> 8, colour >> 16, colour >> 24) & 255u) / 255.0;
  return vec4(parts.rgb * parts.a, parts.a);
}

// A corner of the rectangle with some pixels more on each side, one for smooth edges, and room for softness.
vec2 placeCorner(float pixels, float softness) {
  vec2 margin = vec2(length(axes.zw), length(axes.xy)) / max(abs(axes.x * axes.w - axes.y * axes.z), 1e-6) * (pixels * grain) + softness;
  vec2 from = area.xy - margin + vec2(gl_VertexID & 1, gl_VertexID >> 1) * (area.zw + 2.0 * margin);

  // Upright things end where they are cut off, so that no time goes into pixels that nobody sees.
  if (axes.y == 0.0 && axes.z == 0.0) {
    vec2 low = (clip.xy - 0.5 - place.xy) / axes.xw, high = (clip.zw + 0.5 - place.xy) / axes.xw;
    from = clamp(from, min(low, high), max(low, high));
  }

  // Beyond the corners the gradient goes on, so that it is right between them.
  vec2 way = (from - area.xy) / max(area.zw, vec2(1e-6));
  if (colours.xy == colours.wz && colours.x == colours.y) tint = unpack(colours.x);
  else tint = mix(mix(unpack(colours.w), unpack(colours.z), way.x), mix(unpack(colours.x), unpack(colours.y), way.x), way.y);

  pixel = place.xy + from.x * axes.xy + from.y * axes.zw;
  shown = clip;
  gl_Position = toScreen * vec4(pixel, 0.0, 1.0);
  return from;
}
#else
in vec2 pixel;
in vec4 tint;
flat in vec4 shown;
out vec4 seen;

// Share of a pixel that nothing cuts off.
float uncut() {
  vec2 inside = clamp(min(pixel - shown.xy, shown.zw - pixel) + 0.5, 0.0, 1.0);
  return inside.x * inside.y;
}
#endif
