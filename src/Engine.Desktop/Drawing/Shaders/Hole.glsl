uniform vec4 _MaskType, _Origin, _Origin2;

// Everything is dimmed but the hole, whose edge is a line of light with a soft glow. _MaskType.y is how far inside the line it is still dark.
vec4 surface() {
    vec4 dark = texel(uv) * tint;
    vec2 frame = screen.xy / vec2(1080, 1920);
    vec2 place = gl_FragCoord.xy / screen.z - screen.xy / 2;
    bool isRound = _MaskType.x > 1.5;
    vec2 middle = (isRound ? _Origin2.xy : _Origin.xy) * frame;
    vec2 reach = isRound ? _Origin2.zz * frame.x : _Origin.zw * frame / 2;
    float corner = min(reach.x, reach.y);
    if (corner <= 0) return dark;

    vec2 past = abs(place - middle) - reach + corner;
    float outside = length(max(past, 0)) + min(max(past.x, past.y), 0) - corner;
    float line = clamp((2.5 - abs(outside)) * screen.z + 0.5, 0, 1);
    float glow = 0.5 * exp(-outside * outside / 240);
    vec4 light = mix(vec4(1, 0.72, 0.3, 1) * glow, vec4(1, 0.89, 0.64, 1), line);
    return dark * clamp((outside + _MaskType.y) * screen.z + 0.5, 0, 1) * (1 - light.a) + light * min(tint.a * 1.5, 1);
}
