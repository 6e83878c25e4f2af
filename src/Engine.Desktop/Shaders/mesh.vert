// The places are those of raylib's own meshes.
layout(location = 0) in vec3 point;
layout(location = 1) in vec2 pointTexture;
layout(location = 2) in vec3 pointNormal;
layout(location = 3) in vec4 pointColour;
layout(location = 5) in vec2 pointSecondTexture;
uniform mat4 sceneView;
uniform float _Yields = 0.0; // skin gives way to the clothes over it, by as many metres as its second texture places tell
out vec2 uv;
centroid out vec2 uvInside; // the same, never from outside a triangle
out vec2 uv2;
out vec3 normal;
out vec3 place;
centroid out vec4 shade;

#ifdef STRANDS
out vec3 across; // one side of the plane in which the second texture places tell where strands run
#endif

#ifdef LIT_AT_POINTS
centroid out vec4 clayLight;
centroid out vec4 skinLight;
centroid out vec2 skinSun;
#endif

#ifdef SKINNED
layout(location = 7) in vec4 bones;
layout(location = 8) in vec4 boneShares;
// Three columns a bone: the turned matrix without its last, constant column.
uniform vec4 scenePose[216];

// Bones are mixed before they move a point and its normal: half the work.
vec4 pose[3];

void mixBones() {
    for (int row = 0; row < 3; row++) {
        pose[row] = vec4(0.0);
        for (int i = 0; i < 4; i++) pose[row] += boneShares[i] * scenePose[int(bones[i]) * 3 + row];
    }
}

vec3 posed(vec4 at) {
    return vec3(dot(at, pose[0]), dot(at, pose[1]), dot(at, pose[2]));
}

uniform vec4 _Hands = vec4(0.0); // the bones of the left and the right hand; none: 0

// How much of its light a hand takes from what it lies on, but not from hands: without that it would look pasted on.
float handAbove(float bone, float side) {
    vec4 palm = vec4(0.378 * side, 0.766, -0.008, 1.0), tips = vec4(0.425 * side, 0.713, -0.008, 1.0);
    float other = smoothstep(0.15, 0.22, distance(vec3(abs(point.x) * side, point.yz), palm.xyz));
    other *= smoothstep(0.88, 0.94, point.y); // only on the chest: below it clothes have few points, and the shadow on one of them would be a stain
    if (other == 0.0) return 0.0;
    int first = int(bone) * 3;
    vec3 from = vec3(dot(palm, scenePose[first]), dot(palm, scenePose[first + 1]), dot(palm, scenePose[first + 2]));
    vec3 along = vec3(dot(tips, scenePose[first]), dot(tips, scenePose[first + 1]), dot(tips, scenePose[first + 2])) - from;
    vec3 away = place + vec3(0.0, 0.018, 0.0) - from; // light comes from above
    away -= along * clamp(dot(away, along) / dot(along, along), 0.0, 1.0);
    return other * (1.0 - smoothstep(0.026, 0.064, length(away)));
}
#else
uniform mat4 sceneWorld;

vec3 posed(vec4 at) {
    return (sceneWorld * at).xyz;
}
#endif

void main() {
#ifdef SKINNED
    mixBones();
#endif
    uv = uvInside = pointTexture;
    uv2 = pointSecondTexture;
    shade = pointColour;
    normal = posed(vec4(pointNormal, 0.0));
    place = posed(vec4(point, 1.0));
#ifdef SKINNED
    if (_Hands.x > 0.0) shade.rgb *= 1.0 - vec3(0.42, 0.52, 0.50) * max(handAbove(_Hands.x, 1.0), handAbove(_Hands.y, -1.0));
#endif
#ifdef STRANDS
    across = posed(vec4(vec3(1.0, 0.0, 0.0) - (pointNormal + vec3(0.0, 1.0, 0.0)) * pointNormal.x / max(1.0 + pointNormal.y, 0.01), 0.0));
#endif
#ifdef LIT_AT_POINTS
    vec3 n = normalize(normal), away = normalize(sceneEye - place);
    clayLight = clayLightAt(n, away, rimAt(place).w);
    skinLight = skinLightAt(n, away, rimAt(place).w);
    skinSun = skinSunAt(n, away);
#endif
    gl_Position = sceneView * vec4(place, 1.0);
    if (_Yields > 0.0) {
        // Along the ray from the eye: a projection that begins at a slanting plane orders depth only there.
        vec3 ahead = (place - sceneEye) / gl_Position.w;
        vec4 behind = sceneView * vec4(place + ahead * _Yields * pointSecondTexture.x, 1.0);
        gl_Position.z = behind.z * gl_Position.w / behind.w;
    }
}
