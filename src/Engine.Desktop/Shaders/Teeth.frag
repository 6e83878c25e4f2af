// 1 for a mouth so wide open that its teeth are a clean row: from afar, that takes more. The upper edge of the teeth stays, the lower one comes down
// with the jaw, and what lies between is drawn out. Seen from straight ahead, or their round lower edge would count as more.
float opened() {
    const float row = 0.028;
    float size = length(normal);
    vec2 across = dFdx(uv2), down = dFdy(uv2);
    float made = 2.0 * row * row * abs(across.x * down.y - across.y * down.x);
    if (made <= 0.0) return 1.0;
    float pixel = abs(dot(normal, cross(dFdx(place), dFdy(place)))) / (size * size * size);
    float enough = clamp(10.0 * sqrt(pixel) - 0.0107, -0.004, 0.010);
    return smoothstep(enough, enough + 0.0045, row * (pixel / made - 1.0));
}

// Whoever looks into a mouth from the side sees flesh: what the lips leave of the teeth there would be a single fang. Teeth, the brightest at
// their points, are then as dark as all that is behind them, and only the tongue stands out.
// Lips that hardly part would show a row of white dots: they look closed.
vec4 surface() {
    vec4 colour = straight(texture(mainTexture, uv)) * mainColour;
    float ahead = dot(normalize(normal), normalize(sceneEye - place));
    vec3 flesh = mix(vec3(0.66, 0.20, 0.17), vec3(0.55, 0.155, 0.14), smoothstep(0.48, 0.95, shade.r));
    vec4 seen = lit(vec4(mix(flesh, colour.rgb, smoothstep(0.62, 0.67, ahead)), colour.a), 0.0);
    return vec4(mix(vec3(0.72, 0.30, 0.28), seen.rgb, opened()), seen.a);
}
