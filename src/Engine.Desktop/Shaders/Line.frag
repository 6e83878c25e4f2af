uniform vec4 _Across = vec4(0.0); // above 0 on the side of the person's left eye
uniform vec4 _Closed = vec4(0.0); // how far the left and the right eye are closed

// The dark rim of an upper lid has the eyeball's normals. It ends where the ball turns away: raised as it is, it would stand in the air beyond it.
// Its darker points are only for open eyes.
vec4 surface() {
    float closed = dot(vec4(place, 1.0), _Across) > 0.0 ? _Closed.x : _Closed.y;
    if (dot(normalize(normal), normalize(sceneEye - place)) < 0.26 || (closed > 0.5 && shade.r < 0.9)) discard;
    return lit(straight(texture(mainTexture, uv)) * mainColour, 0.0);
}
