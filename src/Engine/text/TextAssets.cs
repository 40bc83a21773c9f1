using engine.draw;

namespace engine.text;

/// <summary>Assets that texts refer to by name: fonts, materials, and lists of small pictures.</summary>
public sealed class TextAssets
{
    readonly Dictionary<string, Font> _fonts = new();
    readonly Dictionary<string, TextMaterial> _materials = new() { [TextMaterial.Plain.Name] = TextMaterial.Plain };
    readonly Dictionary<string, Func<int, Sprite?>> _sprites = new();

    /// <summary>The font of labels that do not name one; the first one added.</summary>
    public Font? DefaultFont { get; private set; }

    /// <summary>The list for sprite tags that do not name one.</summary>
    public const string DefaultSprites = "default";

    public void Add(Font font)
    {
        _fonts[font.Name] = font;
        DefaultFont ??= font;
    }

    public void Add(TextMaterial material) => _materials[material.Name] = material;

    /// <summary>Adds a list whose pictures are looked up when a text shows them.</summary>
    public void AddSprites(string name, Func<int, Sprite?> find) => _sprites[name] = find;

    public Font? FindFont(string name) => _fonts.GetValueOrDefault(name);
    public Sprite? FindSprite(string list, int index) => _sprites.GetValueOrDefault(list)?.Invoke(index);

    /// <summary>Finds a material by its name, with or without its font's name before it: "Font Material".</summary>
    public TextMaterial? FindMaterial(string name)
    {
        if (_materials.TryGetValue(name, out var material)) return material;
        int blank = name.LastIndexOf(' ');
        return blank < 0 ? null : _materials.GetValueOrDefault(name[(blank + 1)..]);
    }
}
