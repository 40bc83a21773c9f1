// Covers everything but a rectangle: clear within _InnerClip, whole beyond _OuterClip. Both hold the left, lower, right and
// upper edge as shares of the picture.
uniform vec4 _InnerClip;
uniform vec4 _OuterClip;

vec4 paint(vec4 texel)
{
    vec2 low = smoothstep(_OuterClip.xy, _InnerClip.xy, effect);
    vec2 high = 1.0 - smoothstep(_InnerClip.zw, _OuterClip.zw, effect);
    return vec4(texel.rgb * color.rgb, texel.a) * (1.0 - low.x * low.y * high.x * high.y);
}
