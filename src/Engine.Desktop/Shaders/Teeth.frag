// The mouth is a sheet right behind the lips. Its upper half hangs from the upper lip, its lower half follows the jaw: how far both are drawn out tells how
// wide the mouth is open. All in centimetres, and as art/characters/teeth.py makes it; the lower half also leans back, so it is longer than it is high by the last number but one.
const float Up = 0.7, Upper = 1.2, UpperShare = 0.15, Lower = 0.39, LowerShare = 0.80, Lowest = 0.8, LowestShare = 0.95, Leaning = 0.09, Room = 4.4;

uniform vec4 _Lower = vec4(0.0); // x: how far full lips hang before the upper edge
uniform vec4 _Parted = vec4(-1.0); // x: how far the jaw is down; below 0: nobody tells

// How long one step up the sheet is.
float drawnOut() {
    vec2 across = dFdx(uv2), down = dFdy(uv2);
    float area = across.x * down.y - across.y * down.x;
    if (abs(area) < 1e-12) return 0.0;
    return 50.0 * length(dFdx(place) * down.y - dFdy(place) * across.y) / abs(area) / length(normal);
}

// A band of teeth hangs below the upper lip, even and no higher in a wide mouth: there it leaves a warm dark and the tongue to be seen. From afar a small
// gap is all teeth, and lips that part by less than a pixel look closed: they would show a row of white dots.
vec4 surface() {
    float size = drawnOut(), x = (uv2.y * 2.0 - 1.0) * Room;
    bool isUpper = uv2.x > 0.5;
    float open = max(isUpper ? (size - Upper) / UpperShare : (size - Lower) / LowerShare, 0.0);
    float pixel = 141.0 * distance(sceneEye, place) * length(dFdx(normalize(sceneEye - place))) / length(normal), afar = smoothstep(0.10, 0.18, pixel);
    // There a triangle is hardly larger than a pixel, and what each measures for itself would be specks: the jaw tells it for the whole mouth.
    float wide = _Parted.x < 0.0 ? open : _Parted.x;
    if (_Parted.x >= 0.0) {
        open = mix(open, _Parted.x * (1.0 - 0.84 * smoothstep(2.0, 3.5, abs(x))), afar);
        size = mix(size, isUpper ? Upper + UpperShare * open : Lower + LowerShare * open, afar);
    }
    float below = isUpper ? (2.0 - 2.0 * uv2.x) * size - Up : Lowest + LowestShare * open - 2.0 * uv2.x * (size - Leaning); // the upper lip's edge
    below -= _Lower.x;

    vec3 dark = mix(vec3(0.46, 0.10, 0.12), vec3(0.62, 0.16, 0.17), clamp(below / max(open, 0.5), 0.0, 1.0));
    vec2 tongue = vec2(x / 2.0, (open + 0.25 - below) / (0.25 + 0.42 * open));
    float far = length(tongue);
    dark = mix(dark, mix(vec3(0.98, 0.54, 0.53), vec3(0.86, 0.38, 0.38), far), smoothstep(1.0, 0.86, far) * smoothstep(0.9, 1.6, open));

    float band = min(0.40 + 0.10 * open, 0.66) - 0.02 * x * x + 1.2 * clamp(pixel - 0.10, 0.0, 0.6); // higher from afar, or it would break into dots
    // It comes out from behind the lip: paler instead, it would be grey. From afar the band is simply there, or too little would be left of it.
    band = mix(mix(-0.1, band, smoothstep(0.10, 0.38, open)), band, afar);
    vec3 tooth = vec3(1.0, 0.985, 0.965) * (1.0 - vec3(0.14, 0.22, 0.22) * smoothstep(0.25, -0.1, below)) * (1.0 - vec3(0.25, 0.38, 0.38) * smoothstep(2.3, 3.4, abs(x)));
    float seenTeeth = smoothstep(0.0, 0.08 + 0.4 * pixel, band - below) * mix(1.0, smoothstep(0.25, 0.55, wide), afar);
    seenTeeth = max(seenTeeth, afar * (1.0 - smoothstep(2.5, 4.0, wide / pixel))); // in a gap so small, what is no tooth would be a dark speck
    vec3 colour = mix(dark, tooth, seenTeeth);
    vec3 seen = mix(lit(vec4(colour, 1.0), 0.0).rgb, colour, 0.35); // clear in the evening, too, when it would be brown
    float enough = clamp(10.0 * pixel - 1.07, -0.4, 1.0);
    float parted = mix(smoothstep(enough, enough + 0.45, open), smoothstep(0.9, 1.25, wide / pixel), afar); // a gap of a whole pixel is no closed mouth, however small it is
    return vec4(mix(vec3(0.72, 0.30, 0.28), seen, parted), 1.0);
}
