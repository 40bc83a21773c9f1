/*
 * Paints eight discs side by side into one texture of 512 by 64 and cuts it into eight sprites.
 * The texture gets Draw as the source of its pixels; SpritesBenchmark calls it directly.
 */
using System.Numerics;
using engine;
using engine.draw;

namespace bench;

/// <summary>Round pieces in one atlas, for benchmarks that do not need content.</summary>
static class Pieces
{
    public const int Count = 8, PieceSize = 64;

    /// <summary>
    /// Must stay above Sprites: static fields are set in the order of the text, and Sprites uses
    /// it.
    /// </summary>
    public static readonly Texture Atlas = new("pieces", Count * PieceSize, PieceSize, Draw);

    public static readonly Sprite[] Sprites = Enumerable.Range(0, Count).Select(static i => new Sprite
    {
        Name = $"piece {i}", Texture = Atlas, Size = new Vector2(PieceSize), Covered = new Rect(0, 0, PieceSize, PieceSize),
        Pixels = new Rect(i * PieceSize, 0, PieceSize, PieceSize),
    }).ToArray();

    public static byte[] Draw()
    {
        byte[] pixels = new byte[Count * PieceSize * PieceSize * 4];
        for (int i = 0; i < Count * PieceSize * PieceSize; i++)
        {
            int x = i % (Count * PieceSize), y = i / (Count * PieceSize), piece = x / PieceSize;
            var fromMiddle = new Vector2(x % PieceSize, y) - new Vector2(PieceSize / 2f);
            // The bits of the number switch the channels: piece 5 has the first and third.
            var color = new Color(piece % 2, piece / 2 % 2, piece / 4) * 0.8f;
            // Fades within the last pixel: 31.5 from the middle gives 0.5.
            float cover = Math.Clamp(PieceSize / 2f - fromMiddle.Length(), 0, 1);
            BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), (color * cover).WithAlpha(cover).Pack());
        }
        return pixels;
    }
}
