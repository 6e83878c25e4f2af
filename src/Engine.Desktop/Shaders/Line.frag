uniform vec4 _Across = vec4(0.0); // to the person's left; above 0 on the side of the left eye
uniform vec4 _Closed = vec4(0.0); // how far the left and the right eye are closed

// The dark rim of an upper lid has the eyeball's normals. It ends where the ball turns away: raised as it is, it would stand in the air beyond it.
// The nearer to the nose, the darker are its points, and the sooner it ends. The last ones are only for open eyes, and from afar they would be dots.
vec4 surface() {
    vec3 away = normalize(sceneEye - place);
    float side = dot(vec4(place, 1.0), _Across), inwards = 1.0 - shade.r, pixel = distance(sceneEye, place) * length(dFdx(away));
    bool closed = (side > 0.0 ? _Closed.x : _Closed.y) > 0.5;
    // From beside a closed eye it bends down before the nose: without that, a short dash would be left.
    float outwards = dot(_Across.xyz, away) * sign(side) / max(length(_Across.xyz), 1e-6), aside = closed ? smoothstep(0.76, 0.92, outwards) : 0.0;
    float most = closed ? mix(0.1, 0.05, smoothstep(0.0015, 0.0028, pixel)) : mix(0.3, 0.06, smoothstep(0.0007, 0.0016, pixel));
    if (dot(normalize(normal), away) < mix(0.26 + 1.5 * inwards, 0.12, aside) || inwards > most) discard;
    // Of an eye behind the nose only the end of the line would show, as a speck before the face.
    if (outwards < (closed ? -0.79 : -0.88)) discard;
    return lit(straight(texture(mainTexture, uv)) * mainColour, 0.0);
}
