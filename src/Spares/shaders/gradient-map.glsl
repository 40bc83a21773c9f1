// Colours the picture according to its brightness, from a strip of the gradient map. The red channel of the vertex colour
// selects the strip.
uniform sampler2D _GradientMap;

vec4 paint(vec4 texel)
{
    float light = texel.a > 0.0 ? brightness(texel.rgb) / texel.a : 0.0;
    vec4 mapped = textureLod(_GradientMap, vec2(light, color.r), 0.0);
    return vec4(mapped.rgb * texel.a, texel.a);
}
