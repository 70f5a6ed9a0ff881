uniform vec4 _Lift;

vec4 surface() {
    vec4 color = texel(uv) * tint;
    return vec4(mix(color.rgb, color.aaa, _Lift.x), color.a);
}
