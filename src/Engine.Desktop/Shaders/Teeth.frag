// How wide the mouth is open, in metres: the upper edge of the teeth stays, the lower one comes down with the jaw, and what lies between is drawn out.
// Seen from straight ahead, or their round lower edge would count as more.
float opened() {
    const float row = 0.028;
    float size = length(normal);
    vec2 across = dFdx(uv2), down = dFdy(uv2);
    float made = 2.0 * row * row * size * size * abs(across.x * down.y - across.y * down.x);
    return made > 0.0 ? row * (abs(dot(normal / size, cross(dFdx(place), dFdy(place)))) / made - 1.0) : row;
}

// Whoever looks into a mouth from the side sees flesh: what the lips leave of the teeth there would be a single fang. Teeth, the brightest at
// their points, are then as dark as all that is behind them, and only the tongue stands out.
// Lips that hardly part would show a row of white dots: they look closed.
vec4 surface() {
    vec4 colour = straight(texture(mainTexture, uv)) * mainColour;
    float ahead = dot(normalize(normal), normalize(sceneEye - place));
    vec3 flesh = mix(vec3(0.66, 0.20, 0.17), vec3(0.55, 0.155, 0.14), smoothstep(0.48, 0.95, shade.r));
    vec4 seen = lit(vec4(mix(flesh, colour.rgb, smoothstep(0.62, 0.67, ahead)), colour.a), 0.0);
    return vec4(mix(vec3(0.72, 0.30, 0.28), seen.rgb, smoothstep(0.007, 0.009, opened())), seen.a);
}
