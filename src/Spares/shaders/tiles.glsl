// Blends two pictures of tiles with the same layout: the red channel of the vertex colour is the share of the second one.
uniform sampler2D _BordersTex;

vec4 paint(vec4 texel)
{
    return mix(texel, texture(_BordersTex, uv), color.r);
}
