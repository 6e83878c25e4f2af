uniform sampler2D _DetailTex1; // clear, optional: what lies on the head below, at the places of the second texture

// Hair on a face disappears under cream, and where the forehead turns away: it lies a little above the skin and would stand out beside it.
vec4 surface() {
    vec4 colour = straight(texture(mainTexture, uv)) * mainColour;
    colour.a *= smoothstep(0.02, 0.16, dot(normalize(normal), normalize(sceneEye - place)));
    colour.a *= 1.0 - smoothstep(0.10, 0.45, texture(_DetailTex1, uv2).a);
    return lit(colour, 1.0);
}
