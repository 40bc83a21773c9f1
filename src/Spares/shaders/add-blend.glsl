// Shows only the parts of a grey picture that are brighter than "effect.x", sharpened by the power in "effect.y".
vec4 paint(vec4 texel)
{
    float light = texel.a > 0.0 ? brightness(texel.rgb) / texel.a : 0.0;
    float shown = clamp((light - effect.x) / max(1.0 - effect.x, 0.001), 0.0, 1.0);
    return vec4(color.rgb, 1.0) * (texel.a * pow(shown, max(effect.y * 15.0, 0.01)));
}
