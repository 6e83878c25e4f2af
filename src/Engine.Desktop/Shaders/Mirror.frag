// What a mirror's camera drew lies where this camera sees it. The texture's alpha tells how much of the surface itself shows.
uniform mat4 sceneView;
uniform sampler2D reflectionTexture;

vec4 surface() {
    vec4 seen = sceneView * vec4(place, 1.0);
    vec4 own = straight(texture(mainTexture, uv)) * mainColour;
    vec3 reflected = texture(reflectionTexture, seen.xy / seen.w * 0.5 + 0.5).rgb;
    return vec4(mix(reflected, own.rgb, own.a), 1.0);
}
