// Repeats the picture as a mirror image beyond its upper right corner, whose position in the texture is in "effect".
vec4 paint(vec4 texel)
{
    vec4 mirrored = pick(slots.x & 15, effect + vec2(-1.0, 1.0) * abs(uv - effect));
    return vec4(mirrored.rgb * color.rgb, mirrored.a);
}
