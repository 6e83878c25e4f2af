in vec2 uv;
in vec4 shade;
out vec4 result;
uniform sampler2D mainTexture;

void main() {
    result = texture(mainTexture, uv) * shade;
}
