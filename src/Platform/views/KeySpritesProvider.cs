/*
 * Looks up sprites by key in a bound dictionary; the indexer goes through GetSprite, so an unknown
 * key throws ArgumentException there too.
 */
using engine.draw;
using engine.scene;

namespace views;

/// <summary>Pictures that a view provides by name.</summary>
public sealed class KeySpritesProvider : Component
{
    [Bound] Dictionary<string, Sprite> _keySprites;

    public Sprite this[string key] => GetSprite(key);

    public Sprite GetSprite(string key) =>
        _keySprites.TryGetValue(key, out var sprite) ? sprite : throw new ArgumentException($"No sprite with the key {key}", nameof(key));
}
