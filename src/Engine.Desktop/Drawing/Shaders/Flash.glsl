// One gleam crosses the whole screen every three seconds; things that flash show it as it passes.
vec4 surface() {
    vec4 color = texel(uv) * tint;
    vec2 place = gl_FragCoord.xy / screen.z;
    float away = fract(screen.w / 3) * (screen.x + 1200) - 200 - place.x - 0.35 * (place.y - screen.y / 2);
    float gleam = 0.6 * exp(-away * away / 3600);
    return vec4(mix(color.rgb, color.aaa, gleam), color.a);
}
