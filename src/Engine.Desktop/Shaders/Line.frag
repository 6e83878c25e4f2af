uniform vec4 _Across = vec4(0.0); // to the person's left; above 0 on the side of the left eye
uniform vec4 _Closed = vec4(0.0); // how far the left and the right eye are closed: then the skin's shader draws their line
uniform vec4 _Skin = vec4(0.0);   // round it

// The dark rim of an upper lid has the eyeball's normals. It ends where the ball turns away: raised as it is, it would stand in the air beyond it.
// The nearer to the nose, the darker are its points, and the sooner it ends. From afar the last ones would be dots.
vec4 surface() {
    vec3 away = normalize(sceneEye - place);
    float side = dot(vec4(place, 1.0), _Across), inwards = 1.0 - shade.r, pixel = distance(sceneEye, place) * length(dFdx(away));
    if ((side > 0.0 ? _Closed.x : _Closed.y) > 0.5) discard;
    if (dot(normalize(normal), away) < 0.26 + 1.5 * inwards || inwards > mix(0.3, 0.06, smoothstep(0.0007, 0.0016, pixel))) discard;
    // Of an eye behind the nose only the end of the line would show, as a speck before the face.
    if (dot(_Across.xyz, away) * sign(side) < -0.88 * length(_Across.xyz)) discard;
    // The less blue its points are, the more it has melted into the lid.
    vec4 line = straight(texture(mainTexture, uv)) * mainColour;
    return lit(vec4(mix(line.rgb, _Skin.rgb * vec3(0.96, 0.84, 0.80), clamp((1.0 - shade.b) / 0.15, 0.0, 1.0)), line.a), 0.0);
}
