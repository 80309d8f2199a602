// What all shaders know of the frame: the eye, the air and the lights. Colours are amounts of light.
layout(std140) uniform Frame {
  mat4 toScreen;
  mat4 toShadow[2];   // from the world to the sun's two shadow pictures, near and far
  vec4 eye;           // place; w: game time in seconds
  vec4 sunWay;        // towards the sun; w: how much of its light a shadow takes
  vec4 sunLight;      // w: share of the sky that the fog hides
  vec4 skyLight;
  vec4 equatorLight;
  vec4 groundLight;
  vec4 zenith;
  vec4 middle;
  vec4 horizon;
  vec4 glow;          // around the sun; w: its strength
  vec4 fog;           // w: 1 where it grows evenly with distance
  vec4 fogShape;      // start, share per metre, 1 / height, least share in high places
  vec4 shadowShape;   // metres in one pixel of each shadow picture, number of pictures, 1 / pixels
  vec4 lampPlaces[5]; // w: 1 / reach squared
  vec4 lampWays[5];   // from the lit place back to the lamp; w: cosine at the edge of its cone
  vec4 lampLights[5]; // w: 1 / what the cosine gains until full light
  vec4 lampCount;
};

// Amounts of light as the screen wants them (sRGB), and back.
// The first one is good to half a step of a screen's 256, and much quicker than a power.
vec3 toScreenColour(vec3 light) {
  vec3 root = sqrt(max(light, 0.0));
  vec3 root4 = sqrt(root);
  vec3 bright = 0.662002687 * root + 0.684122060 * root4 - 0.323583601 * sqrt(root4) - 0.0225411470 * light;
  return mix(light * 12.92, bright, step(0.0031308, light));
}

vec3 toLight(vec3 colour) {
  return colour * (colour * (colour * 0.305306011 + 0.682171111) + 0.012522878);
}

// Light to add to a picture that holds the screen's colours. The frame's blending (one, one minus source) and this curve together come close to
// a true sum over all but the darkest places.
vec3 toAddedColour(vec3 light) {
  return light * 2.4 / (1.0 + 1.4 * light);
}

vec3 skyAt(vec3 way) {
  vec3 colour = mix(mix(horizon.rgb, middle.rgb, smoothstep(0.0, 0.22, way.y)), zenith.rgb, smoothstep(0.12, 0.62, way.y));
  float near = max(0.0, dot(way, sunWay.xyz));
  float near2 = near * near;
  float near8 = near2 * near2 * near2 * near2;
  return mix(colour, glow.rgb, glow.w * near8 * near);
}

// Fog between the eye and a place: its colour, and in w its share.
vec4 fogAt(vec3 place, vec3 toEye, float far) {
  float low = fogShape.w + (1.0 - fogShape.w) * exp(-max(place.y, -8.0) * fogShape.z);
  float depth = max(0.0, far - fogShape.x) * fogShape.y * low;
  float share = fog.w > 0.5 ? min(1.0, depth) : 1.0 - exp(-4.0 * depth);
  float near = max(0.0, -dot(toEye, sunWay.xyz));
  near *= near;
  return vec4(mix(fog.rgb, glow.rgb, glow.w * near * near), share);
}

// What a pixel becomes, by how its surface mixes with what lies behind.
vec4 mixed(vec4 colour) {
#if defined(ADDITIVE)
  return vec4(toAddedColour(toLight(colour.rgb) * colour.a), colour.a);
#elif defined(TRANSPARENT)
  return colour;
#else
  return vec4(colour.rgb, 1.0);
#endif
}
