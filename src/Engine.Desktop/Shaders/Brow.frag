uniform sampler2D _DetailTex1; // clear, optional: what lies on the head below, at the places of the second texture

// Hair on a face disappears under cream, and where the forehead turns away: it lies a little above the skin and would stand out beside it.
// It goes late and at once, and what is left stays sharp: a pale end of a brow looks like a mole.
vec4 surface() {
    float ahead = dot(normalize(normal), normalize(sceneEye - place));
    vec4 colour = straight(texture(mainTexture, uv, -2.0 * smoothstep(0.6, 0.2, ahead))) * mainColour;
    colour.a *= smoothstep(0.22, 0.23, ahead);
    colour.a *= 1.0 - smoothstep(0.10, 0.45, texture(_DetailTex1, uv2).a);
    return lit(colour, 0.0);
}
