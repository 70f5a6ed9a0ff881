vec4 surface() {
    return texel(uv) * tint;
}
