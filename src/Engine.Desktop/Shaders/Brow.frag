uniform sampler2D _DetailTex1; // what lies on the head below, at the places of the second texture

// Hair on a face disappears under cream.
vec4 surface() {
    vec4 colour = straight(texture(mainTexture, uv)) * mainColour;
    colour.a *= 1.0 - smoothstep(0.10, 0.45, texture(_DetailTex1, uv2).a);
    return lit(colour, 1.0);
}
