uniform vec4 _Hue = vec4(0.0); // no alpha: the natural colour
uniform float _SaturMin = 0.0;
uniform float _SaturRatio = 1.0;
uniform float _SaturAdd = 0.1;
uniform float _LightMax = 2.0;
uniform float _LightRatio = 0.5;
uniform float _LightAdd = 3.0; // hundredths

// The hue's pure colour, brought to a saturation and lightness.
vec3 dyed(vec3 strand) {
    float low = min(_Hue.r, min(_Hue.g, _Hue.b)), high = max(_Hue.r, max(_Hue.g, _Hue.b));
    vec3 pure = (_Hue.rgb - low) / max(high - low, 0.001);
    float saturation = clamp(max(_SaturMin, 0.48) * _SaturRatio + _SaturAdd, 0.0, 1.0);
    float light = max(strand.r, max(strand.g, strand.b)) * clamp(min(_LightMax, 1.0) * _LightRatio + _LightAdd * 0.01, 0.07, 0.95);
    float reach = saturation * (1.0 - abs(2.0 * light - 1.0));
    return light + (pure - 0.5) * reach;
}

vec4 surface() {
    vec4 strand = straight(texture(mainTexture, uv));
    vec3 colour = _Hue.a > 0.0 ? mix(strand.rgb * mainColour.rgb, dyed(strand.rgb), _Hue.a) : strand.rgb * mainColour.rgb;
    return lit(vec4(colour, strand.a * mainColour.a), 1.2);
}
