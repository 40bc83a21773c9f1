namespace engine.content;

/// <summary>An asset that is loaded by itself, by its key.</summary>
sealed class SingleAsset(string key, Func<object?> load) : ContentPart
{
    object? _asset;

    public override string Name => key;

    public override void Load() => _asset ??= load() ?? throw new KeyNotFoundException("there is no such content");

    public override T? Find<T>(string name) where T : class => name == key ? _asset as T : null;

    protected override void Free() => _asset = null;
}
