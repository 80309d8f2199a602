#ifdef SHADOWS
#ifdef FRAGMENT
uniform sampler2DArrayShadow shadowPictures;

// How much of the sun reaches a place in a shadow picture, 0 to 1, with an edge a few pixels wide.
float sunAt(vec3 spot, float layer) {
#ifdef SOFT_SHADOWS
  // Nine places on a rotated grid; each is already the mean of four pixels.
  float sum = 0.0;
  float pixel = shadowShape.w * 1.2;
  for (int i = -1; i <= 1; i++) {
    for (int j = -1; j <= 1; j++) sum += texture(shadowPictures, vec4(spot.xy + vec2(i, j) * pixel, layer, spot.z));
  }
  return sum / 9.0;
#else
  return texture(shadowPictures, vec4(spot.xy, layer, spot.z));
#endif
}

// 1 well inside a shadow picture, 0 outside, and between them where shadows fade out.
float insideOf(vec3 spot) {
  vec3 off = abs(spot - 0.5);
  return off.z < 0.5 ? clamp((0.49 - max(off.x, off.y)) * 12.0, 0.0, 1.0) : 0.0;
}
#endif

// Shadows are sought a little above the surface, so that it throws none on itself.
vec3 shadowSpot(int picture, vec3 place, vec3 normal) {
  float slope = 1.0 - max(0.0, dot(normal, sunWay.xyz));
  vec3 above = place + normal * (shadowShape[picture] * (0.6 + 1.8 * slope));
  return (toShadow[picture] * vec4(above, 1.0)).xyz;
}
#endif
