using builder.sprites;
using engine.content;

namespace builder;

/// <summary>The contents of a group before they are written.</summary>
public sealed class GroupDraft
{
    public List<RecipeFile> Recipes { get; } = [];
    public List<string> Views { get; } = [];
    public GroupFile Content { get; } = new();

    /// <summary>Pixels of the textures in <see cref="Content"/>.</summary>
    public List<byte[]> Pixels { get; } = [];
}
