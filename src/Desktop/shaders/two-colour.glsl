// Between two colours from the bottom to the top.
uniform vec4 _ColorFrom;
uniform vec4 _ColorTo;

vec4 paint(vec4 texel)
{
    vec4 tint = mix(_ColorFrom, _ColorTo, effect.y);
    return vec4(texel.rgb * color.rgb * tint.rgb, texel.a) * tint.a;
}
