uniform vec3 sceneEye;
uniform vec3 sceneSun;
uniform vec3 sceneSunColour;
uniform vec3 sceneSky;
uniform vec3 sceneGround;
uniform vec4 sceneRim; // the colour of the light behind somebody; how much of it reaches the other side

// High powers by squaring: pow() is slow without a graphics processor.
float to16(float x) {
    x *= x;
    x *= x;
    x *= x;
    return x * x;
}

// That light as it reaches a place. From afar such thin lines of light would be white dots along every fold.
vec4 rimAt(vec3 place) {
    return mix(sceneRim, vec4(1.0, 1.0, 1.0, 0.35), smoothstep(3.5, 6.0, distance(sceneEye, place)));
}

// How much a surface shines where it turns away from the eye, more so on one side. In a narrow fold normals may even look to the other side:
// they don't shine, or a hem has white dots. Nor does the light grow up to the very edge: the last pixels of a pale sleeve would be white dots, too.
float edgeAt(vec3 n, vec3 away, float beyond) {
    float aside = min(1.0 - min(abs(dot(n, away)), 1.0), 0.72);
    return aside * aside * sqrt(aside) * (beyond + smoothstep(-0.2, 0.9, dot(n, vec3(0.795, 0.348, -0.497))));
}

// The light that reaches clay and paper, and last the edge's.
vec4 clayLightAt(vec3 n, vec3 away, float beyond) {
    return vec4(mix(sceneGround, sceneSky, n.y * 0.5 + 0.5) + sceneSunColour * smoothstep(-0.45, 1.0, dot(n, sceneSun)), edgeAt(n, away, beyond));
}

// The same for skin, which lets red light in.
vec4 skinLightAt(vec3 n, vec3 away, float beyond) {
    vec3 wrap = smoothstep(vec3(-0.62, -0.46, -0.42), vec3(0.97, 1.0, 1.0), vec3(dot(n, sceneSun)));
    return vec4(mix(sceneGround, sceneSky, n.y * 0.5 + 0.5) * vec3(1.03, 0.99, 0.98) + sceneSunColour * wrap, edgeAt(n, away, beyond));
}

// How much of the sun skin sees, and how much it shines.
vec2 skinSunAt(vec3 n, vec3 away) {
    return vec2(smoothstep(-0.46, 1.0, dot(n, sceneSun)), to16(max(dot(n, normalize(away + sceneSun)), 0.0)));
}
