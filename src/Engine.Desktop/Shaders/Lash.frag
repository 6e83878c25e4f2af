// All lashes of an eye share a normal that looks ahead and a little to their side. They fade where it turns away: beyond the face's outline
// they would stand out like a brush.
vec4 surface() {
    vec4 colour = straight(texture(mainTexture, uv)) * mainColour;
    vec3 n = normalize(normal), away = normalize(sceneEye - place);
    float hair = colour.a * (2.0 - colour.a) * smoothstep(0.20, 0.45, dot(n, away));
    return vec4(colour.rgb * sqrt(clayLightAt(n, away).rgb), hair);
}
