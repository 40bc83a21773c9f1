using System.Numerics;
using engine.draw;

namespace engine.content;

/// <summary>An asset that is loaded on its own, by its key.</summary>
sealed class SingleAsset(string key, Func<object?> load) : ContentPart
{
    object? _asset;

    public override string Name => key;

    public override void Load() => _asset ??= load() ?? throw new KeyNotFoundException("there is no such content");

    public override T? Find<T>(string name) where T : class => name == key ? _asset as T : null;

    protected override void Free()
    {
        // Large pictures, such as the painted backgrounds of levels, have a texture of their own.
        if (_asset is Sprite { Texture: var texture } sprite && sprite.Pixels.Size == new Vector2(texture.Width, texture.Height)) texture.Unload();
        _asset = null;
    }
}
