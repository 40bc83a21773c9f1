// Tints the picture with a gradient from _ColorFrom at the bottom to _ColorTo at the top.
uniform vec4 _ColorFrom;
uniform vec4 _ColorTo;

vec4 paint(vec4 texel)
{
    vec4 tint = mix(_ColorFrom, _ColorTo, effect.y);
    return vec4(texel.rgb * color.rgb * tint.rgb, texel.a) * tint.a;
}
