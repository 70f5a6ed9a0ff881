#version 330 core
layout(location = 0) in vec4 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 place;
layout(location = 3) in vec2 place1;
layout(location = 4) in vec2 place2;
layout(location = 5) in vec2 place3;
layout(location = 6) in vec4 tangent;
layout(location = 7) in float hides;

uniform mat4 toClip;
uniform vec4 factor;

out vec4 tint, turn;
out vec2 uv, uv1, uv2, uv3;
out float cover;

void main() {
    gl_Position = toClip * position;
    tint = color * factor;
    tint.rgb *= tint.a;
    uv = place;
    uv1 = place1;
    uv2 = place2;
    uv3 = place3;
    turn = tangent;
    cover = hides;
}
