// Draws only a band of light, which crosses the picture as _FlarePosition goes from 0 to 1.
uniform vec4 _FlarePosition;
uniform vec4 _FlareColor;
uniform vec4 _Width;
uniform vec4 _Angle;

vec4 paint(vec4 texel)
{
    vec2 across = vec2(sin(radians(_Angle.x)), -cos(radians(_Angle.x)));
    float place = dot(effect - 0.5, across) / (abs(across.x) + abs(across.y)) + 0.5;
    float middle = mix(-_Width.x / 2.0, 1.0 + _Width.x / 2.0, _FlarePosition.x);
    float glint = 1.0 - min(abs(place - middle) * 2.0 / max(_Width.x, 0.001), 1.0);
    return vec4(_FlareColor.rgb, 1.0) * (_FlareColor.a * texel.a * glint * glint);
}
