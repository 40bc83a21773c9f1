// Multiplies the picture by a pattern whose size does not depend on that of the element. Every other copy of the pattern is
// mirrored, so that there are no visible seams.
uniform sampler2D _Pattern;

vec4 paint(vec4 texel)
{
    vec4 pattern = texture(_Pattern, 1.0 - abs(mod(effect, 2.0) - 1.0));
    return vec4(texel.rgb * color.rgb * mix(vec3(1.0), pattern.rgb, pattern.a), texel.a);
}
