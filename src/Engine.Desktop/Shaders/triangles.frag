in vec2 uv;
centroid in vec4 shade;
out vec4 result;
uniform sampler2D mainTexture;
uniform float _Grey = 0.0; // 1 takes all colour away, for what can't be chosen
uniform vec4 _Veil = vec4(0.0); // a colour mixed in, as much as it is opaque; the picture stays as solid as it was

void main() {
    vec4 seen = texture(mainTexture, uv) * shade;
    vec3 grey = mix(seen.rgb, vec3(dot(seen.rgb, vec3(0.3, 0.59, 0.11))), _Grey);
    result = vec4(mix(grey, _Veil.rgb * seen.a, _Veil.a), seen.a);
}
