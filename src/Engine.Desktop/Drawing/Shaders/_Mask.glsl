// Only the form of a mask: as many samples of a pixel are marked as its alpha says.
vec4 surface() {
    float alpha = texel(uv).a;
    if (alpha < 0.02) discard;
    return vec4(alpha);
}
