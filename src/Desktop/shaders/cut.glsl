// Hides everything below the height _Pos in the world, as if it were under water.
uniform vec4 _Pos;

vec4 paint(vec4 texel)
{
    return vec4(texel.rgb * color.rgb, texel.a) * smoothstep(-1.0, 1.0, world.y - _Pos.x);
}
