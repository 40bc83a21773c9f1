// Draws the picture with a hole: it is transparent within _InnerClip, opaque outside _OuterClip, and fades in between.
// Both contain the left, lower, right and upper edge as fractions of the picture.
uniform vec4 _InnerClip;
uniform vec4 _OuterClip;

vec4 paint(vec4 texel)
{
    vec2 low = smoothstep(_OuterClip.xy, _InnerClip.xy, effect);
    vec2 high = 1.0 - smoothstep(_InnerClip.zw, _OuterClip.zw, effect);
    return vec4(texel.rgb * color.rgb, texel.a) * (1.0 - low.x * low.y * high.x * high.y);
}
