// The dark rim of an upper lid has the eyeball's normals. It ends where the ball turns away: raised as it is, it would stand in the air beyond it.
vec4 surface() {
    if (dot(normalize(normal), normalize(sceneEye - place)) < 0.26) discard;
    return lit(straight(texture(mainTexture, uv)) * mainColour, 0.0);
}
