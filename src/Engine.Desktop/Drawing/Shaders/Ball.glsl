// uv runs from -1 to 1 over the ball as it is seen, and turn takes that view to the ball's skin. So the skin rolls while
// the lamplight stays where the lamp hangs; with _Bare there is none. uv1 and uv2.x are the colour of a light at one side, uv2.y and uv3 its direction.

uniform vec4 _Bare;

const vec2 Lamp = vec2(0, 1050); // from the middle of the screen

vec3 rotated(vec4 q, vec3 v) {
    return v + 2 * cross(q.xyz, cross(q.xyz, v) + q.w * v);
}

vec4 skin(vec2 at, float texelsPerPixel) {
    return textureLod(picture, vec2(at.x, 1 - at.y), log2(max(texelsPerPixel * textureSize(picture, 0).y, 1)));
}

vec3 laid(vec3 ground, vec3 color, float alpha) {
    return mix(ground, color, clamp(alpha, 0, 1));
}

// uv as if the lamp were straight above the ball. It hangs over the upper end of the table, so a rolling ball's gleam wanders with it.
vec2 underLamp(float pixel) {
    vec2 ball = (gl_FragCoord.xy - uv / pixel) / screen.z - screen.xy / 2;
    vec2 up = normalize(Lamp - ball);
    return vec2(uv.x * up.y - uv.y * up.x, dot(uv, up));
}

vec3 lit(vec3 color, float pixel) {
    vec2 at = underLamp(pixel);
    float rim = length((at - vec2(0, 0.28)) / vec2(1.22, 1.28));
    float dark = mix(mix(mix(0.04, 0.06, (rim - 0.42) / 0.2), mix(0.06, 0.46, (rim - 0.62) / 0.22), step(0.62, rim)), mix(0.46, 0.8, (rim - 0.84) / 0.16), step(0.84, rim));
    color = rim < 0.42 ? laid(color, vec3(1, 0.95, 0.81), mix(0.26, 0.04, rim / 0.42)) : laid(color, vec3(0.016, 0.07, 0.102), dark);

    float fromCloth = length((at - vec2(0, -0.7)) / vec2(0.56, 0.2));
    color = laid(color, vec3(0.75, 1, 0.85), 0.34 * (1 - fromCloth));

    float glow = length((at - vec2(0, 0.64)) / vec2(0.79, 0.55));
    float glass = 1 - smoothstep(0.96, 1.04, length((at - vec2(0, 0.44)) / vec2(0.72, 0.5)));
    color = laid(color, vec3(1), glass * (glow < 0.5 ? mix(0.42, 0.2, glow * 2) : mix(0.2, 0, glow * 2 - 1)));

    // Three short arcs along the upper rim.
    float around = atan(at.x, at.y), arc = clamp(round(around / 0.471), -1, 1) * 0.471;
    around = arc + clamp(around - arc, -0.131, 0.131);
    float away = length(at - 0.8 * vec2(sin(around), cos(around))) - 0.065;
    return laid(color, vec3(1), 0.92 * clamp(0.5 - away / pixel, 0, 1));
}

vec4 surface() {
    float edge = length(uv), pixel = length(vec2(dFdx(uv.x), dFdy(uv.x)));
    float depth = sqrt(max(1 - edge * edge, 0));
    vec3 at = rotated(turn, vec3(uv / max(edge, 1), -depth));
    vec2 place = vec2(atan(at.x, -at.z) / 6.2831853 + 0.5, asin(clamp(at.y, -1, 1)) / 3.1415927 + 0.5);
    vec3 color = skin(place, pixel / max(depth, 0.35) / 3.1415927).rgb;
    float facing = max(dot(vec3(uv, -depth), vec3(uv2.y, uv3)) * 0.8 + 0.2, 0);
    color = (_Bare.x > 0 ? color : lit(color, pixel)) + color * vec3(uv1, uv2.x) * facing;
    return vec4(color, 1) * tint * clamp((1 - edge) / pixel + 0.5, 0, 1);
}
