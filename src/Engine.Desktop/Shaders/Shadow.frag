// A soft dark disc; without a texture the shape comes from the distance to the middle.
vec4 surface() {
    float far = length(uv - 0.5) * 2.0;
    float dark = 1.0 - smoothstep(0.0, 1.0, far);
    return vec4(mainColour.rgb, mainColour.a * dark * dark * (3.0 - 2.0 * dark));
}
