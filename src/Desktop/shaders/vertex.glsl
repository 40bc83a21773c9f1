layout(location = 0) in vec4 placeAndUv;
layout(location = 1) in vec4 effectAndMaskUv;
layout(location = 2) in vec4 vertexColor;
layout(location = 3) in vec4 vertexOverlay;
layout(location = 4) in vec4 vertexShine;
layout(location = 5) in vec4 vertexTraits; // texture slot, mask slot, grey, additive

uniform vec4 view; // scale and offset from the world to the picture

out vec2 uv;
out vec2 effect;
out vec2 maskUv;
out vec2 world;
out vec4 color;
out vec4 overlay;
out vec4 shine;
out vec2 tone;
flat out ivec2 slots;

void main()
{
    gl_Position = vec4(placeAndUv.xy * view.xy + view.zw, 0.0, 1.0);
    uv = placeAndUv.zw;
    effect = effectAndMaskUv.xy;
    maskUv = effectAndMaskUv.zw;
    world = placeAndUv.xy;
    color = vertexColor;
    overlay = vertexOverlay;
    shine = vertexShine;
    tone = vertexTraits.zw / 255.0;
    slots = ivec2(vertexTraits.xy + 0.5);
}
