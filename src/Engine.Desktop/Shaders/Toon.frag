vec4 surface() {
    return lit(straight(texture(mainTexture, uv)) * tint(), 1.0);
}
