// What a mesh gives at each corner, moved into the world. Parts that a mesh lacks read as -1.
#ifdef VERTEX
layout(location = 0) in vec3 cornerPlace;
layout(location = 1) in vec3 cornerNormal;
layout(location = 2) in vec4 cornerColour;
layout(location = 3) in vec4 cornerFinish;
layout(location = 4) in vec4 cornerUv;
layout(location = 5) in vec4 cornerUv1;
layout(location = 6) in vec4 cornerUv2;
layout(location = 7) in vec4 cornerUv3;
layout(location = 8) in vec4 cornerTangent;
layout(location = 11) in vec4 toWorldX;
layout(location = 12) in vec4 toWorldY;
layout(location = 13) in vec4 toWorldZ;
layout(location = 14) in vec4 copyColour; // of one copy among many, white otherwise

#ifdef SKINNED
layout(location = 9) in vec4 cornerBones;
layout(location = 10) in vec4 cornerShares;
uniform vec4 bones[192];
uniform int bonesOfOne = 0; // of each copy in this call

void moveByBones(inout vec3 place, inout vec3 normal) {
  vec4 x = vec4(0.0);
  vec4 y = vec4(0.0);
  vec4 z = vec4(0.0);
  int own = gl_InstanceID * bonesOfOne;
  for (int i = 0; i < 4 && cornerShares[i] > 0.0; i++) {
    int bone = (own + int(cornerBones[i])) * 3;
    x += bones[bone] * cornerShares[i];
    y += bones[bone + 1] * cornerShares[i];
    z += bones[bone + 2] * cornerShares[i];
  }
  vec4 from = vec4(place, 1.0);
  place = vec3(dot(x, from), dot(y, from), dot(z, from));
  normal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
}
#endif

vec3 placeInWorld(vec3 place) {
  vec4 from = vec4(place, 1.0);
  return vec3(dot(toWorldX, from), dot(toWorldY, from), dot(toWorldZ, from));
}

// Stays upright on the surface under any scale.
vec3 normalInWorld(vec3 normal) {
  vec3 x = cross(toWorldY.xyz, toWorldZ.xyz);
  vec3 y = cross(toWorldZ.xyz, toWorldX.xyz);
  vec3 z = cross(toWorldX.xyz, toWorldY.xyz);
  vec3 turned = vec3(dot(x, normal), dot(y, normal), dot(z, normal)) * sign(dot(x, toWorldX.xyz));
  return turned * inversesqrt(max(1e-20, dot(turned, turned)));
}
#endif
