using System.Globalization;
using System.Numerics;

namespace builder.sprites;

/// <summary>One layer of a sprite: SVG elements in units, with y pointing down, and the effects on them as a whole.</summary>
public sealed record Layer(string Svg, Effects Effects);

/// <summary>The complete description of a sprite.</summary>
public sealed record SpriteRecipe(string Name, Vector2 Size, IReadOnlyList<Layer> Layers, Effects Effects)
{
    public string File { get; init; } = "";
    public int Line { get; init; }

    /// <summary>Edges that do not stretch with the sprite: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Pixels per unit of the screen.</summary>
    public int Density { get; init; } = 1;

    /// <summary>Whether it has a texture of its own, as for large painted backgrounds.</summary>
    public bool StandsAlone { get; init; }

    /// <summary>Sprites of one page share textures only with each other, because they are seen together.</summary>
    public string Page { get; init; } = "";

    /// <summary>Everything that its pixels depend on.</summary>
    public string Ingredients => string.Join('\n', Layers.Select(static layer => $"{layer.Effects}{layer.Svg}")
        .Prepend(string.Create(CultureInfo.InvariantCulture, $"sprite {Size} {Density} {Effects}")));
}
