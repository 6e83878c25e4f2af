uniform float _Touch = 0.0; // how much darker it is in its middle, where something touches the ground
uniform float _Touched = 0.12; // how far from the middle that begins to fade

// A soft dark disc; without a texture the shape comes from the distance to the middle.
vec4 surface() {
    float far = length(uv - 0.5) * 2.0;
    float dark = 1.0 - smoothstep(0.0, 1.0, far);
    float soft = mainColour.a * dark * dark * (3.0 - 2.0 * dark);
    return vec4(mainColour.rgb, soft + (1.0 - soft) * _Touch * mainColour.a * (1.0 - smoothstep(_Touched, mix(_Touched, 1.0, 0.39), far)));
}
