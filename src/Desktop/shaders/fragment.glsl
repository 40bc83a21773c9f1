// The common part of all shaders. Each shader adds the function vec4 paint(vec4 texel), which turns the colour of the texture
// into the colour of the picture; both are multiplied by their opacity. Properties of materials are uniforms whose names
// begin with an underscore: either four numbers or a texture.
in vec2 uv;
in vec2 effect;
in vec2 maskUv;
in vec2 world;
in vec4 color;
in vec4 overlay;
in vec4 shine;
in vec2 tone;
flat in ivec2 slots;

uniform sampler2D texture0;
uniform sampler2D texture1;
uniform sampler2D texture2;

out vec4 fragment;

#ifndef TEXTURES
#define TEXTURES 3
#endif

vec4 paint(vec4 texel);

vec4 pick(int slot, vec2 place)
{
#if TEXTURES > 1
    if (slot == 1) return texture(texture1, place);
    if (slot == 2) return texture(texture2, place);
#endif
    return texture(texture0, place);
}

float brightness(vec3 light)
{
    return dot(light, vec3(0.299, 0.587, 0.114));
}

void main()
{
    vec4 texel = pick(slots.x & 15, uv);
#ifdef PLAIN
    fragment = texel * vec4(color.rgb * color.a, color.a);
#else
    vec4 result = paint(texel) * color.a;
#ifndef UNMASKED
    if (slots.y != 0)
    {
        float mask = pick((slots.y & 15) - 1, maskUv).a;
        result *= slots.y >= 128 ? 1.0 - mask : mask;
    }
#endif
    fragment = vec4(result.rgb, result.a * (1.0 - tone.y));
#endif
}
