in vec2 uv;
in vec2 uv2;
in vec3 normal;
in vec3 place;
in vec4 shade;
out vec4 result;

uniform sampler2D mainTexture;
uniform vec4 mainColour;

uniform vec3 sceneEye;
uniform vec3 sceneSun;
uniform vec3 sceneSunColour;
uniform vec3 sceneSky;
uniform vec3 sceneGround;

// Textures hold premultiplied colours.
vec4 straight(vec4 c) {
    return c.a > 0.0 ? vec4(c.rgb / c.a, c.a) : vec4(0.0);
}

vec4 over(vec4 base, vec4 layer) {
    return vec4(base.rgb * (1.0 - layer.a) + layer.rgb, base.a);
}

// Squares and roots stand for the screen's true curve: nobody sees the difference, and processors without graphics are much quicker.
// Clay and paper: light wraps softly round, a warm rim where the surface turns away. Colour as the screen shows it, straight alpha.
vec4 lit(vec4 colour, float rim) {
    vec3 base = colour.rgb * colour.rgb * shade.rgb;
    vec3 away = normalize(sceneEye - place);
    vec3 n = normalize(normal);
    if (!gl_FrontFacing) n = -n;
    float wrap = smoothstep(-0.45, 1.0, dot(n, sceneSun));
    vec3 light = mix(sceneGround, sceneSky, n.y * 0.5 + 0.5) + sceneSunColour * wrap;
    float edge = pow(1.0 - max(dot(n, away), 0.0), 2.5) * (0.35 + smoothstep(-0.2, 0.9, dot(n, normalize(vec3(0.8, 0.35, -0.5)))));
    vec3 seen = base * light + (base * 0.75 + 0.035) * edge * rim * vec3(1.0, 0.80, 0.70);
    seen = seen * (1.0 + seen * 0.10) / (1.0 + seen * 0.18);
    return vec4(sqrt(seen), colour.a * shade.a);
}

vec4 surface();

void main() {
    vec4 seen = surface();
    result = vec4(seen.rgb * seen.a, seen.a);
}
