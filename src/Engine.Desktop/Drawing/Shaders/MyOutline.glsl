uniform vec4 _OutlineColor, _OutlineWidth, _ShadowOutlineColor, _ShadowOutlineWidth;

// The neighbours in the texture belong to other letters. Without bounds the whole texture is one picture.
vec4 own(vec2 at) {
    vec4 color = texel(at);
    bool isWithin = all(greaterThanEqual(at, uv1)) && all(lessThanEqual(at, uv2));
    return isWithin || uv1 == uv2 ? color : vec4(0);
}

vec4 surface() {
    bool isShadow = uv3.x < -0.5;
    vec4 edge = isShadow ? _ShadowOutlineColor * vec4(tint.rgb / max(tint.a, 0.004), 1) : _OutlineColor;
    float pixels = (isShadow ? _ShadowOutlineWidth.x : _OutlineWidth.x) * screen.z;
    vec2 right = dFdx(uv) * pixels, up = dFdy(uv) * pixels;

    float reach = 0;
    for (int i = 0; i < 24; i++) { // 16 places round the pixel, and 8 half as far: thin strokes must not slip through
        float angle = float(i) * 0.3926991, far = i < 16 ? 1 : 0.5;
        if (i >= 16) angle *= 2;
        reach = max(reach, own(uv + far * (cos(angle) * right + sin(angle) * up)).a);
    }
    reach *= edge.a * tint.a;
    vec4 letter = own(uv) * tint;
    return letter + vec4(edge.rgb * reach, reach) * (1 - letter.a);
}
