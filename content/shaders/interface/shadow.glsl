// The shadow or glow of a box. Nothing falls on what throws it, which may be see-through.
#include "box.glsl"

#ifdef VERTEX
flat out vec3 thrower;    // how far the shadow lies from what throws it, and how much larger it is
flat out float blur;

void main() {
  placeBox(1.0, 3.0 * place.w);
  thrower = part.xyz;
  blur = place.w;
}
#else
flat in vec3 thrower;
flat in float blur;

// A close likeness of the integral over the bell curve.
vec2 bellSum(vec2 x) {
  vec2 side = sign(x), far = abs(x);
  x = 1.0 + (0.278393 + (0.230389 + 0.078108 * (far * far)) * far) * far;
  x *= x;
  return side - side / (x * x);
}

// Share of the blurred box at a place: exact along x, added up along y.
float softBox() {
  float radius = radiusAt(at);
  float low = clamp(-3.0 * blur, at.y - halfSize.y, at.y + halfSize.y);
  float high = clamp(3.0 * blur, at.y - halfSize.y, at.y + halfSize.y);
  float stride = (high - low) / 5.0;
  float sum = 0.0;
  for (int i = 0; i < 5; i++) {
    float y = low + (float(i) + 0.5) * stride;
    float curve = min(halfSize.y - radius - abs(at.y - y), 0.0);
    float reach = halfSize.x - radius + sqrt(max(0.0, radius * radius - curve * curve));
    vec2 ends = bellSum((at.x + vec2(-reach, reach)) * (0.70710678 / blur));
    sum += (ends.y - ends.x) * exp(-0.5 * y * y / (blur * blur));
  }
  return sum * stride * 0.19947114 / blur;
}

void main() {
  vec2 stepX = dFdx(at), stepY = dFdy(at);
  float share = blur > 0.0 ? softBox() : clamp(0.5 - pixelsOutside(at, halfSize, radiusAt(at), stepX, stepY).x, 0.0, 1.0);
  vec2 back = at + thrower.xy;
  float free = clamp(0.5 + pixelsOutside(back, halfSize - thrower.z, max(0.0, radiusAt(back) - thrower.z), stepX, stepY).x, 0.0, 1.0);
  seen = tint * (uncut() * share * free);
}
#endif
