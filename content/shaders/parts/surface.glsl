// Comes last in the shader of a lit surface, which includes "corner.glsl" and "light.glsl" first and then has:
//   Surface surfaceAtCorner()   in the vertex stage: all that the corners know
// and where pictures lie on it, also
//   #define PAINTED             before this file
//   vec4 paintPlace()           in the vertex stage: where to look in the pictures, handed on as "uv"
//   vec4 paint(vec4 uv, vec4 weights)   in the fragment stage: a colour as the screen has it, and opacity; both are multiplied with the surface's
//   #define SHINING             before this file, where the picture has lights in it
//   vec3 shine(vec4 uv, vec4 weights)   in the fragment stage: the light that comes out of it, whatever falls on it
// Light is worked out for each pixel, or only for each corner where the machine is slow.
#include "shadow.glsl"

#ifdef VERTEX
#define BETWEEN out
#else
#define BETWEEN in
#endif

#ifdef PAINTED
BETWEEN vec4 uv;
BETWEEN vec4 weights;
#endif

#ifdef DEPTH_ONLY
  // Shadow pictures: only what the surface lets through matters.
#elif defined(PIXEL_LIGHT)
BETWEEN vec3 place;
BETWEEN vec3 normal;
BETWEEN vec4 colour;
BETWEEN vec3 added;
BETWEEN vec3 finish;
#else
BETWEEN vec4 inShadow;
#ifdef SHADOWS
BETWEEN vec3 inSun;
BETWEEN vec3 spot;
#endif
#ifdef PAINTED
BETWEEN vec4 haze;
#endif
#endif

#ifdef VERTEX
void main() {
  vec3 modelPlace = cornerPlace;
  vec3 modelNormal = cornerNormal;
#ifdef SKINNED
  moveByBones(modelPlace, modelNormal);
#endif
  vec3 worldPlace = placeInWorld(modelPlace);
  gl_Position = toScreen * vec4(worldPlace, 1.0);

#ifdef PAINTED
  uv = paintPlace();
  weights = cornerColour;
#endif

#ifndef DEPTH_ONLY
  vec3 worldNormal = normalInWorld(modelNormal);
  Surface surface = surfaceAtCorner();
  surface.colour *= copyColour.rgb;
  surface.opacity *= copyColour.a;

#ifdef PIXEL_LIGHT
  place = worldPlace;
  normal = worldNormal;
  colour = vec4(surface.colour, surface.opacity);
  added = surface.added;
  finish = vec3(surface.rough, surface.metal, surface.glow);
#else
  vec3 toEye = eye.xyz - worldPlace;
  float far = length(toEye);
  toEye /= far;
  vec3 still;
  vec3 sunny;
  lightSurface(surface, worldPlace, worldNormal, toEye, still, sunny);
  vec4 fogHere = fogAt(worldPlace, toEye, far);

#ifdef SHADOWS
  vec3 shaded = still + sunny * (1.0 - sunWay.w);
  spot = shadowSpot(0, worldPlace, worldNormal);
#else
  vec3 shaded = still + sunny;
#endif

#ifdef PAINTED
  haze = vec4(toScreenColour(fogHere.rgb), fogHere.a);
#else
  shaded = mix(shaded, fogHere.rgb, fogHere.a);
#endif
  inShadow = vec4(toScreenColour(shaded), surface.opacity);
#ifdef SHADOWS
  vec3 lit = still + sunny;
#ifndef PAINTED
  lit = mix(lit, fogHere.rgb, fogHere.a);
#endif
  inSun = toScreenColour(lit);
#endif
#endif
#endif
}
#endif

#ifdef FRAGMENT
out vec4 seen;

void main() {
#ifdef PAINTED
  vec4 picture = paint(uv, weights);
#ifdef CUTOUT
  if (picture.a < 0.5) discard;
#endif
#endif

#ifdef DEPTH_ONLY
  seen = vec4(1.0);
#elif defined(PIXEL_LIGHT)
  Surface surface;
  surface.colour = colour.rgb;
  surface.added = added;
  surface.rough = finish.x;
  surface.metal = finish.y;
  surface.glow = finish.z;
  surface.opacity = colour.a;
#ifdef PAINTED
  surface.colour *= toLight(picture.rgb);
  surface.added *= toLight(picture.rgb);
  surface.opacity *= picture.a;
#endif

  vec3 toEye = eye.xyz - place;
  float far = length(toEye);
  toEye /= far;
  vec3 up = normalize(normal);
  vec3 still;
  vec3 sunny;
  lightSurface(surface, place, up, toEye, still, sunny);

#ifdef SHADOWS
  float sun = 1.0;
  vec3 near = shadowSpot(0, place, up);
  float isNear = insideOf(near);
  if (isNear < 1.0 && shadowShape.z > 1.5) {
    vec3 distant = shadowSpot(1, place, up);
    float isDistant = insideOf(distant);
    if (isDistant > 0.0) sun = mix(1.0, sunAt(distant, 1.0), isDistant);
  }
  if (isNear > 0.0) sun = mix(sun, sunAt(near, 0.0), isNear);
  sunny *= 1.0 - sunWay.w * (1.0 - sun);
#endif

#ifdef SHINING
  still += shine(uv, weights);
#endif

  vec4 fogHere = fogAt(place, toEye, far);
  seen = vec4(toScreenColour(mix(still + sunny, fogHere.rgb, fogHere.a)), surface.opacity);
  seen = mixed(seen);
#else
  vec4 light = inShadow;
#ifdef SHADOWS
  light.rgb = mix(inSun, mix(light.rgb, inSun, sunAt(spot, 0.0)), insideOf(spot));
#endif
#ifdef PAINTED
  light *= picture;
#ifdef SHINING
  light.rgb = max(light.rgb, toScreenColour(shine(uv, weights)));
#endif
  light.rgb = mix(light.rgb, haze.rgb, haze.a);
#endif
  seen = mixed(light);
#endif
}
#endif
