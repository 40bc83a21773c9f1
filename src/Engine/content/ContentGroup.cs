/*
 * Turns one catalogue group into assets that can be found by type and name. Load reads the group's
 * main file, creates the textures first because sprites and fonts refer to them by index, and then
 * stores texts and records. Views are not stored here but come from the templates. Free unloads
 * the textures but keeps the assets, so a later Load returns at once and Find still gives the same
 * objects.
 */
using engine.draw;
using engine.scene;
using engine.templates;
using engine.text;

namespace engine.content;

/// <summary>
/// A group of the catalogue. Its lists stay in memory once they are read, so that a sprite is always the same object; pixels are loaded and freed.
/// </summary>
sealed class ContentGroup(GroupEntry entry, Func<string, string> locate, Templates? templates, ContentFiles files) : ContentPart
{
    /// <summary>
    /// Keyed by the exact type given to Add, so a sprite and an atlas may share a name. Texts are
    /// found as string, records as byte[].
    /// </summary>
    readonly Dictionary<(Type, string), object> _assets = [];
    Texture[]? _textures;

    public override string Name => entry.Name;
    public GroupEntry Entry => entry;

    public override void Load()
    {
        if (_textures != null) return;
        // Require throws on a damaged file, so the whole load fails; pixel files go through Read,
        // which gives null instead.
        var file = GroupFile.Read(files.Require(entry.Main, locate(entry.Main.Path)));
        var textures = file.Textures.Select(Create).ToArray();
        AddSprites(file, textures);
        AddFonts(file, textures);
        foreach (var (name, text) in file.Texts) Add(name, text);
        foreach (var (name, bytes) in file.Records) Add(name, bytes);
        // Set last because it marks the group as loaded: if a step above throws, the next Load
        // starts again.
        _textures = textures;
    }

    public override T? Find<T>(string name) where T : class
    {
        if (typeof(T) == typeof(Node)) return entry.Views.Contains(name) ? templates?.Find(name) as T : null;
        return _assets.GetValueOrDefault((typeof(T), name)) as T;
    }

    protected override void Free()
    {
        foreach (var texture in _textures ?? []) texture.Unload();
    }

    Texture Create(TextureEntry texture)
    {
        string path = $"{Name}/{texture.File}";
        // Throws during Load if the group does not list the file, before any pixels are requested.
        var file = entry.Files.First(file => file.Path == path);
        return new StoredTexture(path, texture, () => files.Read(file, locate(path)));
    }

    void AddSprites(GroupFile file, Texture[] textures)
    {
        var atlases = new Dictionary<string, Dictionary<string, Sprite>>();
        foreach (var entry in file.Sprites)
        {
            var sprite = new Sprite
            {
                Name = entry.Name, Texture = textures[entry.Texture], Pixels = entry.Pixels, Size = entry.Size, Covered = entry.Covered,
                Pivot = entry.Pivot, Border = entry.Border, IsOpaque = entry.IsOpaque,
            };
            if (!entry.IsOnlyInAtlas) Add(entry.Name, sprite);
            if (!atlases.TryGetValue(entry.Atlas, out var sprites)) atlases.Add(entry.Atlas, sprites = []);
            sprites[entry.Name] = sprite;
        }
        foreach (var (name, sprites) in atlases) Add(name, new SpriteAtlas(name, sprites));
    }

    /// <summary>Makes the fonts available to texts.</summary>
    void AddFonts(GroupFile file, Texture[] textures)
    {
        var texts = Engine.Current.Texts;
        foreach (var entry in file.Fonts)
        {
            var font = new Font(entry.Glyphs, entry.Kerning)
            {
                Name = entry.Name, Texture = textures[entry.Texture], FieldRange = entry.FieldRange,
                Ascent = entry.Metrics.X, Descent = entry.Metrics.Y, LineHeight = entry.Metrics.Z, CapHeight = entry.Metrics.W,
            };
            Add(entry.Name, font);
            texts.Add(font);
        }
        // Needs a second pass, because a font's fallback or bold variant may come later in the
        // list: all must be added before any is looked up.
        foreach (var entry in file.Fonts)
        {
            var font = Find<Font>(entry.Name)!;
            font.Fallback = texts.FindFont(entry.Fallback);
            font.Bold = texts.FindFont(entry.Bold);
        }
    }

    void Add<T>(string name, T asset) where T : class => _assets[(typeof(T), name)] = asset;
}
