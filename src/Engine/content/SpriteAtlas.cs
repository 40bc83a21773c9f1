using engine.draw;

namespace engine.content;

/// <summary>Sprites that were drawn together, by names that need be free only among themselves.</summary>
public sealed class SpriteAtlas(string name, IReadOnlyDictionary<string, Sprite> sprites)
{
    public string Name => name;
    public IReadOnlyDictionary<string, Sprite> Sprites => sprites;

    public Sprite? Find(string sprite) => sprites.GetValueOrDefault(sprite);
}
