using System.Globalization;
using System.Numerics;

namespace builder.sprites;

/// <summary>One thing on top of the other: SVG elements in units, y downwards, and what is done to them as a whole.</summary>
public sealed record Layer(string Svg, Effects Effects);

/// <summary>How a sprite is drawn.</summary>
public sealed record SpriteRecipe(string Name, Vector2 Size, IReadOnlyList<Layer> Layers, Effects Effects)
{
    public string File { get; init; } = "";
    public int Line { get; init; }

    /// <summary>Edges that keep their width when it is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>How many pixels the picture has for each unit of the screen.</summary>
    public int Density { get; init; } = 1;

    /// <summary>Has a texture of its own; for large painted backgrounds.</summary>
    public bool StandsAlone { get; init; }

    /// <summary>Names what it is seen with: sprites of one page share textures with each other only.</summary>
    public string Page { get; init; } = "";

    /// <summary>Everything that decides about its pixels.</summary>
    public string Ingredients => string.Join('\n', Layers.Select(static layer => $"{layer.Effects}{layer.Svg}")
        .Prepend(string.Create(CultureInfo.InvariantCulture, $"sprite {Size} {Density} {Effects}")));
}
