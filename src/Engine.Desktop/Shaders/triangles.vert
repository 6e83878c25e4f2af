layout(location = 0) in vec3 point;
layout(location = 1) in vec2 pointTexture;
layout(location = 3) in vec4 pointColour;
uniform mat4 sceneView;
out vec2 uv;
centroid out vec4 shade;

void main() {
    uv = pointTexture;
    shade = vec4(pointColour.rgb * pointColour.a, pointColour.a);
    gl_Position = sceneView * vec4(point, 1.0);
}
