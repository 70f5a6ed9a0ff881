#version 330 core
// Stands before every surface. A surface answers the colour of a pixel, multiplied by its alpha; the values of its
// material are vec4 uniforms under their own names.

uniform sampler2D pictures[8];
uniform vec4 screen; // its width and height in units, the pixels of a unit, and the game's seconds

in vec4 tint, turn; // tint is multiplied by its alpha
in vec2 uv, uv1, uv2, uv3;
flat in uint source; // the picture that belongs to this triangle
flat in float cover; // 0 where colours add up

out vec4 result;

#define FROM_SOURCE(READ) switch (source) { \
    case 0u: return READ(pictures[0]); case 1u: return READ(pictures[1]); \
    case 2u: return READ(pictures[2]); case 3u: return READ(pictures[3]); \
    case 4u: return READ(pictures[4]); case 5u: return READ(pictures[5]); \
    case 6u: return READ(pictures[6]); default: return READ(pictures[7]); }

// Pictures lie in memory with their upper row first.
vec4 texel(vec2 at) {
    #define READ(picture) texture(picture, vec2(at.x, 1 - at.y))
    FROM_SOURCE(READ)
    #undef READ
}

vec4 surface();

void main() {
    result = surface();
    result.a *= cover;
}

