// What a ball under the lamp throws on the cloth: dark where it touches, soft further down. uv counts in radii of the ball.

float shade(vec2 middle, vec2 size, float blur) {
    vec2 at = uv - middle;
    float away = length(at) - length(size * normalize(at + vec2(0, 0.0001)));
    return 1 / (1 + exp(1.7 * away / blur));
}

vec4 surface() {
    float wide = 0.42 * shade(vec2(0, -0.42), vec2(1.12, 1), 0.26);
    float close = 0.55 * shade(vec2(0, -0.2), vec2(1, 0.98), 0.09);
    return vec4(0, 0, 0, (wide + close - wide * close) * tint.a);
}
