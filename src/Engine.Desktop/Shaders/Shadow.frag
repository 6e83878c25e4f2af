uniform float _Touch = 0.0; // how much darker it is in its middle, where something touches the ground
uniform float _Touched = 0.12; // how far from the middle that begins to fade
uniform vec4 _LeftSole = vec4(0.0); // x, y: where on the ground a shoe stands; z, w: which way it points, 1 long on the ground and 0 high above it
uniform vec4 _RightSole = vec4(0.0);

// Wider and fainter below a foot that is lifted.
float below(vec4 sole) {
    float near = length(sole.zw);
    if (near < 0.01) return 0.0;
    vec2 to = place.xz - sole.xy, ahead = sole.zw / near;
    float far = length(vec2(dot(to, ahead) / 0.26, dot(to, vec2(-ahead.y, ahead.x)) / 0.13)) / (1.5 - 0.5 * near);
    return near * (1.0 - smoothstep(0.25, 1.0, far));
}

// A soft dark disc; without a texture the shape comes from the distance to the middle.
vec4 surface() {
    float far = length(uv - 0.5) * 2.0;
    float dark = 1.0 - smoothstep(0.0, 1.0, far);
    float soft = mainColour.a * dark * dark * (3.0 - 2.0 * dark);
    float touched = _Touch * mainColour.a * (1.0 - smoothstep(_Touched, mix(_Touched, 1.0, 0.39), far));
    vec2 edge = abs(uv - 0.5) * 2.0;
    float soles = min(1.7 * mainColour.a, 1.0) * max(below(_LeftSole), below(_RightSole)) * (1.0 - smoothstep(0.85, 1.0, max(edge.x, edge.y)));
    return vec4(mainColour.rgb, 1.0 - (1.0 - soft) * (1.0 - touched) * (1.0 - soles));
}
