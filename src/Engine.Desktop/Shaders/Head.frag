uniform sampler2D _LayerTex1;  // clear: lips and what else is painted into the skin
uniform sampler2D _DetailTex1; // clear: cream and water that lie on it
uniform sampler2D _DetailTex2; // clear

vec4 surface() {
    vec4 skin = straight(texture(mainTexture, uv)) * mainColour;
    skin = over(skin, texture(_LayerTex1, uv));
    skin = over(skin, texture(_DetailTex2, uv));
    return lit(over(skin, texture(_DetailTex1, uv)), 1.0);
}
