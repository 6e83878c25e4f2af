// Brings back pixels as the window had them: blue first.
in vec2 uv;
in vec4 shade;
out vec4 result;
uniform sampler2D mainTexture;

void main() {
    result = vec4(texture(mainTexture, uv).bgr, 1.0);
}
