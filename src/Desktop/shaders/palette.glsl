// Colours the picture according to its brightness, from the strip of the palette that "effect" selects.
uniform sampler2D _Palette;

vec4 paint(vec4 texel)
{
    float light = texel.a > 0.0 ? brightness(texel.rgb) / texel.a : 0.0;
    vec4 mapped = textureLod(_Palette, vec2(light, effect.y), 0.0);
    return vec4(mapped.rgb * color.rgb * texel.a, texel.a);
}
