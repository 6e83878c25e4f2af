in vec2 uv;
centroid in vec4 shade;
out vec4 result;
uniform sampler2D mainTexture;
uniform float _Grey = 0.0; // 1 takes all colour away, for what can't be chosen

void main() {
    vec4 seen = texture(mainTexture, uv) * shade;
    result = vec4(mix(seen.rgb, vec3(dot(seen.rgb, vec3(0.3, 0.59, 0.11))), _Grey), seen.a);
}
