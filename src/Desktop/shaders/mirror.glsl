// Repeats the picture mirrored beyond its far corner, whose place in the texture comes with the corners.
vec4 paint(vec4 texel)
{
    vec4 mirrored = pick(slots.x & 15, effect - abs(uv - effect));
    return vec4(mirrored.rgb * color.rgb, mirrored.a);
}
