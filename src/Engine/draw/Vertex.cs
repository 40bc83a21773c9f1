using System.Numerics;
using System.Runtime.InteropServices;

namespace engine.draw;

/// <summary>
/// A corner of a drawn shape. All looks of the common shader are stored here, so that shapes with different looks and textures share a draw call.
/// Colours are packed by <see cref="Color.Pack"/>.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    /// <summary>In the caller's space; the list converts it to world space.</summary>
    public Vector2 Position;

    /// <summary>Texture coordinates from the top left corner, 0 to 1.</summary>
    public Vector2 Uv;

    /// <summary>
    /// Pictures: x is the distance from the middle of a shine in half widths of the shine, so 1 and more is no shine;
    /// y is the share by which half-transparent parts fade.
    /// Distance fields: x is the field's value where the colour begins (0.5 is the outline of the letter, less is farther
    /// out), y how much of the field the edge fades over; 0 is a sharp edge.
    /// Materials with a shader of their own: the place within the picture, 0 to 1 from the lower left.
    /// </summary>
    public Vector2 Effect;

    /// <summary>Coordinates in the mask's texture. Filled in by the list, like the slots.</summary>
    public Vector2 MaskUv;

    /// <summary>Multiplied with the texture's colour; fills a distance field.</summary>
    public uint Color;

    /// <summary>A colour added on top of the picture, according to its own opacity.</summary>
    public uint Overlay;

    /// <summary>Colour of the shine; 0 for none.</summary>
    public uint Shine;

    /// <summary>Index of the texture within the draw call; 0x80 is added for a distance field.</summary>
    public byte TextureSlot;

    /// <summary>Index of the mask's texture within the draw call, counted from 1; 0x80 is added if the shape is visible outside the mask.</summary>
    public byte MaskSlot;

    /// <summary>How much of the colour is removed, from 0 to 255.</summary>
    public byte Grey;

    /// <summary>How much the colour is added to the background instead of covering it, from 0 to 255.</summary>
    public byte Additive;

    internal static Vertex Lerp(in Vertex a, in Vertex b, float share)
    {
        var result = share < 0.5f ? a : b;
        result.Position = Vector2.Lerp(a.Position, b.Position, share);
        result.Uv = Vector2.Lerp(a.Uv, b.Uv, share);
        result.Effect = Vector2.Lerp(a.Effect, b.Effect, share);
        result.Color = Mix(a.Color, b.Color, share);
        result.Overlay = Mix(a.Overlay, b.Overlay, share);
        result.Shine = Mix(a.Shine, b.Shine, share);
        return result;
    }

    static uint Mix(uint a, uint b, float share)
    {
        if (a == b) return a;
        uint result = 0;
        for (int shift = 0; shift < 32; shift += 8)
            result |= (uint)(float.Lerp(a >> shift & 255, b >> shift & 255, share) + 0.5f) << shift;
        return result;
    }
}
