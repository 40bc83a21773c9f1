uniform vec4 _Size; // half width, half height, radius of the corners, width of the soft edge

vec4 paint(vec4 texel)
{
    vec2 beyond = abs(effect) - _Size.xy + _Size.z;
    float outside = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - _Size.z;
    return vec4(1.0 - smoothstep(0.0, _Size.w, outside));
}
