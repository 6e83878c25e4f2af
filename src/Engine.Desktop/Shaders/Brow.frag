float hair(vec2 at, float sharper) { return texture(mainTexture, at, sharper).a; }

// Hair on a face disappears where the forehead turns away: it lies a little above the skin and would stand out beside it.
// Before it goes, it becomes a fine line, tapered towards the nose: a thick end alone looks like a wart, a pale one like a mole.
vec4 surface() {
    float ahead = dot(normalize(normal), normalize(sceneEye - place));
    float sharper = -2.0 * smoothstep(0.6, 0.2, ahead);
    float thinner = smoothstep(0.50, 0.22, ahead);
    vec2 above = vec2(-0.10, 0.055) * thinner;
    vec4 colour = straight(texture(mainTexture, uv, sharper)) * mainColour;
    colour.a = min(colour.a, min(hair(uv + above, sharper), hair(uv + above * vec2(1.0, -1.0), sharper)));
    colour.a *= smoothstep(0.26, 0.29, ahead);
    return lit(colour, 0.0);
}
