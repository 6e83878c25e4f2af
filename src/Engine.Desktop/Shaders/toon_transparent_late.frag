vec4 surface() {
    return lit(straight(texture(mainTexture, uv)) * mainColour, 1.0);
}
