using engine.draw;

namespace engine.text;

/// <summary>What texts refer to by name: fonts, materials and lists of small pictures that stand between letters.</summary>
public sealed class TextAssets
{
    readonly Dictionary<string, Font> _fonts = new();
    readonly Dictionary<string, TextMaterial> _materials = new() { [TextMaterial.Plain.Name] = TextMaterial.Plain };
    readonly Dictionary<string, Func<int, Sprite?>> _sprites = new();

    /// <summary>The font of labels that name none; the first one added.</summary>
    public Font? DefaultFont { get; private set; }

    /// <summary>The pictures of a sprite tag that names no list.</summary>
    public const string DefaultSprites = "default";

    public void Add(Font font)
    {
        _fonts[font.Name] = font;
        DefaultFont ??= font;
    }

    public void Add(TextMaterial material) => _materials[material.Name] = material;

    /// <summary>A list whose pictures are looked up when a text shows them.</summary>
    public void AddSprites(string name, Func<int, Sprite?> find) => _sprites[name] = find;


    public Font? FindFont(string name) => _fonts.GetValueOrDefault(name);
    public Sprite? FindSprite(string list, int index) => _sprites.GetValueOrDefault(list)?.Invoke(index);

    /// <summary>Texts name a material alone or behind its font's name, "Font Material".</summary>
    public TextMaterial? FindMaterial(string name)
    {
        if (_materials.TryGetValue(name, out var material)) return material;
        int blank = name.LastIndexOf(' ');
        return blank < 0 ? null : _materials.GetValueOrDefault(name[(blank + 1)..]);
    }
}
