#version 330 core
// Stands before every surface. A surface answers the colour of a pixel, multiplied by its alpha; the values of its
// material are vec4 uniforms under their own names.

uniform sampler2D picture;
uniform vec4 screen; // its width and height in units, the pixels of a unit, and the game's seconds

in vec4 tint, turn; // tint is multiplied by its alpha
in vec2 uv, uv1, uv2, uv3;
in float cover; // 0 where colours add up

out vec4 result;

// Pictures lie in memory with their upper row first.
vec4 texel(vec2 at) {
    return texture(picture, vec2(at.x, 1 - at.y));
}

vec4 surface();

void main() {
    result = surface();
    result.a *= cover;
}

