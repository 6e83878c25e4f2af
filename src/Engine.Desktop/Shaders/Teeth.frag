// Whoever looks into a mouth from the side sees flesh: what the lips leave of the teeth there would be a single fang. Teeth, the brightest at
// their points, are then as dark as all that is behind them, and only the tongue stands out.
vec4 surface() {
    vec4 colour = straight(texture(mainTexture, uv)) * mainColour;
    float ahead = dot(normalize(normal), normalize(sceneEye - place));
    vec3 flesh = mix(vec3(0.66, 0.20, 0.17), vec3(0.55, 0.155, 0.14), smoothstep(0.48, 0.95, shade.r));
    return lit(vec4(mix(flesh, colour.rgb, smoothstep(0.62, 0.67, ahead)), colour.a), 0.0);
}
