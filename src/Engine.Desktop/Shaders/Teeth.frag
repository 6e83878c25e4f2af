// Whoever looks into a mouth from the side sees flesh: what the lips leave of the teeth there would be a single fang.
vec4 surface() {
    vec4 colour = straight(texture(mainTexture, uv)) * mainColour;
    float ahead = dot(normalize(normal), normalize(sceneEye - place));
    return lit(vec4(mix(vec3(0.66, 0.20, 0.17), colour.rgb, smoothstep(0.66, 0.86, ahead)), colour.a), 0.0);
}
