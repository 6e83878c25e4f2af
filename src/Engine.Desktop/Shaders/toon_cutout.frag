uniform float _Cutoff = 0.5;

vec4 surface() {
    vec4 colour = straight(texture(mainTexture, uv)) * mainColour;
    if (colour.a < _Cutoff) discard;
    return lit(vec4(colour.rgb, 1.0), 1.0);
}
