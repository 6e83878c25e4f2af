vec4 surface() {
    return straight(texture(mainTexture, uv)) * mainColour * shade;
}
