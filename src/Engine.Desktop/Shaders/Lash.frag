// All lashes of an eye share a normal that looks ahead and a little to their side. They get short where it turns away: beyond the face's outline
// they would stand out like a brush. Those of a closed eye are drawn by the skin's shader.
uniform vec4 _Across = vec4(0.0); // to the person's left; above 0 on the side of the left eye
uniform vec4 _Closed = vec4(0.0); // how far the left and the right eye are closed

vec4 surface() {
    vec3 n = normalize(normal), away = normalize(sceneEye - place);
    float ahead = dot(n, away);
    // Seen from beside the ear, the lid hides their roots, and their tips would hang in the air before the face.
    vec3 outwards = (dFdx(place) * dFdy(uv.y) - dFdy(place) * dFdx(uv.y)) * sign(dFdx(uv.x) * dFdy(uv.y) - dFdy(uv.x) * dFdx(uv.y));
    float beside = smoothstep(0.0, 0.35, dot(outwards, away) / max(length(outwards), 1e-9));
    if ((dot(vec4(place, 1.0), _Across) > 0.0 ? _Closed.x : _Closed.y) > 0.5) discard;
    // An open eye keeps short ones until the face hides it, or only the other one would have lashes.
    float size = max(smoothstep(0.20 + 0.24 * beside, 0.45 + 0.09 * beside, ahead), 0.42 * smoothstep(-0.04, 0.12, ahead) * (1.0 - beside));
    // They get shorter with their coloured tips, not paler: ghosts of lashes would hang in the air.
    float tip = min(max(uv.y, 0.0) / max(size, 0.01), 1.0);
    vec4 colour = straight(texture(mainTexture, vec2(uv.x, tip))) * mainColour;
    float hair = colour.a * (2.0 - colour.a) * (1.0 - smoothstep(0.93, 0.97, tip)) * step(0.2, size); // shorter ones would be specks
    return vec4(colour.rgb * sqrt(clayLightAt(n, away, 0.0).rgb), hair);
}
