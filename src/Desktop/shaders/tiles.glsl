// Tiles from two pictures of the same layout: the vertex colour's red channel leads from the first to the second.
uniform sampler2D _BordersTex;

vec4 paint(vec4 texel)
{
    return mix(texel, texture(_BordersTex, uv), color.r);
}
