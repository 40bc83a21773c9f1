// Dissolves the picture grain by grain, with a glowing rim, as _Value goes from 0 to 1.
uniform vec4 _Value;
uniform vec4 _RimColor;

float grain(vec2 place)
{
    return fract(sin(dot(place, vec2(12.9898, 78.233))) * 43758.5453);
}

float noise(vec2 place)
{
    vec2 cell = floor(place), part = smoothstep(0.0, 1.0, fract(place));
    return mix(mix(grain(cell), grain(cell + vec2(1, 0)), part.x),
        mix(grain(cell + vec2(0, 1)), grain(cell + vec2(1, 1)), part.x), part.y);
}

vec4 paint(vec4 texel)
{
    float rest = noise(effect * 9.0) * 0.7 + noise(effect * 23.0) * 0.3 - _Value.x * 1.1 + 0.05;
    float shown = smoothstep(0.0, 0.03, rest);
    float rim = _Value.x <= 0.0 ? 0.0 : 1.0 - smoothstep(0.0, 0.12, rest);
    if (_Value.x <= 0.0) shown = 1.0;
    vec3 light = mix(texel.rgb * color.rgb, _RimColor.rgb * texel.a, rim * _RimColor.a);
    return vec4(light, texel.a) * shown;
}
