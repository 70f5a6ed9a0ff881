uniform vec4 _Bright;

vec4 surface() {
    vec4 color = texel(uv) * tint;
    return vec4(min(color.rgb * _Bright.x, color.a), color.a);
}
