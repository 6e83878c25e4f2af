uniform sampler2D _before; // what the icing runs down over
uniform float _edge = -100000.0; // how far down it has come, in the world
uniform float _drip = 0.03;

vec4 surface() {
    float way = atan(normal.x, normal.z);
    float edge = _edge - _drip * (sin(way * 7.0) * 0.6 + sin(way * 12.0 + 1.3) * 0.4);
    vec4 icing = place.y < edge ? texture(_before, uv) : texture(mainTexture, uv);
    return lit(straight(icing) * mainColour, 1.0);
}
