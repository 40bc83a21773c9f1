// Lays a pattern over the picture that keeps its size whatever the element's; its place comes with the corners.
// It repeats mirrored, so that no seam shows.
uniform sampler2D _Pattern;

vec4 paint(vec4 texel)
{
    vec4 pattern = texture(_Pattern, 1.0 - abs(mod(effect, 2.0) - 1.0));
    return vec4(texel.rgb * color.rgb * mix(vec3(1.0), pattern.rgb, pattern.a), texel.a);
}
