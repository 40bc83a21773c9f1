using engine.draw;

namespace engine.content;

/// <summary>Sprites that were drawn together. Their names only need to be unique within the atlas.</summary>
public sealed class SpriteAtlas(string name, IReadOnlyDictionary<string, Sprite> sprites)
{
    public string Name => name;
    public IReadOnlyDictionary<string, Sprite> Sprites => sprites;

    public Sprite? Find(string sprite) => sprites.GetValueOrDefault(sprite);
}
