// Colours the picture by its brightness from a strip of the gradient map; the vertex colour's red channel chooses the strip.
uniform sampler2D _GradientMap;

vec4 paint(vec4 texel)
{
    float light = texel.a > 0.0 ? brightness(texel.rgb) / texel.a : 0.0;
    vec4 mapped = textureLod(_GradientMap, vec2(light, color.r), 0.0);
    return vec4(mapped.rgb * texel.a, texel.a);
}
