in vec2 uv;
out vec4 result;
uniform sampler2D mainTexture;
uniform vec4 mainColour;

void main() {
    result = texture(mainTexture, uv) * mainColour;
}
