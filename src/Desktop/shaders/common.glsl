// Textures of letters are distance fields: the value is 0.5 on the outline and higher inside.
float letter(float depth)
{
    float blur = effect.y + 0.5 * length(vec2(dFdx(depth), dFdy(depth)));
    return smoothstep(effect.x - blur, effect.x + blur, depth);
}

vec4 paint(vec4 texel)
{
    float depth = letter(texel.r);
    // Half-transparent parts of pictures, such as the shadow of a house, can fade without the rest.
    texel = slots.x >= 128 ? vec4(depth) : texel * (1.0 - effect.y * (1.0 - smoothstep(0.6, 1.0, texel.a)));
    vec3 light = texel.rgb * color.rgb;
    light = mix(light, overlay.rgb * texel.a, overlay.a);
    light = mix(light, vec3(brightness(light)), tone.x);
    float glint = 1.0 - min(abs(effect.x), 1.0);
    light += shine.rgb * (shine.a * texel.a * glint * glint);
    return vec4(light, texel.a);
}
