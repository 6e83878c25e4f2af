in vec2 uv;
out vec4 result;
uniform sampler2D mainTexture;
uniform sampler2D _tex1; // clear: what was there before
uniform float _startTime = 0.0;
uniform float _endTime = 1.0;
uniform float _now = 0.0;

void main() {
    float share = clamp((_now - _startTime) / max(_endTime - _startTime, 0.0001), 0.0, 1.0);
    result = mix(texture(_tex1, uv), texture(mainTexture, uv), smoothstep(0.0, 1.0, share));
}
