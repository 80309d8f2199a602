#include "frame.glsl"

struct Surface {
  vec3 colour;   // what it returns of white light
  vec3 added;    // light of its own, or baked into it
  float rough;
  float metal;
  float glow;    // lamps and neon shine in their own colour
  float opacity;
};

vec3 lampsAt(vec3 place, vec3 normal) {
  vec3 sum = vec3(0.0);
#ifdef PIXEL_LIGHT
  int count = int(lampCount.x);
#else
  // Where the processor draws, all places in a loop of fixed length cost less than one in a loop whose length varies. Places without a lamp are dark.
  const int count = lampPlaces.length();
#endif
  for (int i = 0; i < count; i++) {
    vec3 way = lampPlaces[i].xyz - place;
    float far2 = max(1e-6, dot(way, way));
    way *= inversesqrt(far2);
    float fade = max(0.0, 1.0 - far2 * lampPlaces[i].w);
    float cone = clamp((dot(way, lampWays[i].xyz) - lampWays[i].w) * lampLights[i].w, 0.0, 1.0);
    sum += lampLights[i].rgb * (max(0.0, dot(normal, way)) * fade * fade * cone * cone * (3.0 - 2.0 * cone));
  }
  return sum;
}

vec3 lightAround(vec3 normal) {
  return mix(equatorLight.rgb, normal.y > 0.0 ? skyLight.rgb : groundLight.rgb, abs(normal.y));
}

// Lets things stand out before every land: light on their edges, and light from the eye that has no other source.
uniform vec3 _Rim = vec3(0.0);
uniform vec3 _Fill = vec3(0.0);

// The light that a surface sends to the eye: what the sun adds to it where no shadow falls, and the rest.
void lightSurface(Surface s, vec3 place, vec3 normal, vec3 toEye, out vec3 still, out vec3 sunny) {
  vec3 matt = s.colour * (1.0 - 0.6 * s.metal);
  vec3 tint = mix(vec3(1.0), s.colour, s.metal);
  float facing = clamp(dot(normal, toEye), 0.0, 1.0);
  float edge = (1.0 - facing) * (1.0 - facing);
  edge *= edge;

  // The lower half of the mirrored world is the ground.
  vec3 mirrored = reflect(-toEye, normal);
  float smoothness = max(0.0, 1.0 - s.rough);
  float polish = smoothness * sqrt(smoothness) * (0.05 + 0.45 * edge + 0.75 * s.metal);
  vec3 reflected = mix(groundLight.rgb * 0.8, skyAt(mirrored), smoothstep(-0.15, 0.05, mirrored.y));

  still = matt * (lightAround(normal) + lampsAt(place, normal)) + s.colour * (0.35 * edge * middle.rgb + 2.2 * s.glow) + tint * polish * reflected + s.added;
  still += matt * _Fill * (0.4 + 0.6 * facing) + _Rim * smoothstep(0.3, 0.85, 1.0 - facing) * (0.7 + 0.3 * normal.y);

  float sun = max(0.0, dot(normal, sunWay.xyz));
  vec3 between = normalize(toEye + sunWay.xyz);
  float spread = max(0.2, 0.9 * s.rough);
  spread *= spread;
  float spread2 = spread * spread;
  float towards = max(0.0, dot(normal, between));
  float lobe = towards * towards * (spread2 - 1.0) + 1.0;
  float highlight = spread2 / (lobe * lobe) * 0.5 / max(0.001, mix(2.0 * sun * facing, sun + facing, spread)) * (0.035 + 0.25 * s.metal);
  sunny = sunLight.rgb * sun * (matt + tint * highlight);
}
