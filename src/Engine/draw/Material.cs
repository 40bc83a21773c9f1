using System.Numerics;

namespace engine.draw;

public enum Blend
{
    Normal,

    /// <summary>Removes whatever was drawn before, depending on its own opacity: makes holes in a layer.</summary>
    Erase,
}

/// <summary>
/// How something is drawn: a shader and its named properties. Changes affect everything that shares the material; <see cref="Copy"/> makes a separate
/// one.
/// </summary>
public sealed class Material(string name, string shader = Material.Common)
{
    /// <summary>The shader for nearly everything. Its properties are stored in the vertices and cost no draw call.</summary>
    public const string Common = "common";

    /// <summary>Marks the names of copies.</summary>
    public const string CopyMark = " (Instance)";

    readonly Dictionary<string, Vector4> _values = [];
    readonly Dictionary<string, Texture> _textures = [];

    public string Name { get; } = name;
    public string Shader { get; } = shader;
    public Blend Blend { get; init; }
    public bool IsCopy => Name.EndsWith(CopyMark, StringComparison.Ordinal);

    /// <summary>Increases with every change, so that values computed from the properties can be cached.</summary>
    public int Version { get; private set; }

    public float GetFloat(string property, float otherwise = 0) =>
        _values.TryGetValue(property, out var value) ? value.X : otherwise;

    public bool Has(string property) => _values.ContainsKey(property) || _textures.ContainsKey(property);

    public Texture? GetTexture(string property) => _textures.GetValueOrDefault(property);

    public Vector4 GetVector(string property) => _values.GetValueOrDefault(property);

    public Color GetColor(string property)
    {
        var value = GetVector(property);
        return new Color(value.X, value.Y, value.Z, value.W);
    }

    public void Set(string property, float value) => Set(property, new Vector4(value, 0, 0, 0));
    public void Set(string property, Color value) => Set(property, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(string property, Vector4 value)
    {
        if (_values.TryGetValue(property, out var known) && known == value) return;
        _values[property] = value;
        Version++;
    }

    public void Set(string property, Texture value)
    {
        _textures[property] = value;
        Version++;
    }

    public Material Copy()
    {
        var copy = new Material(IsCopy ? Name : Name + CopyMark, Shader) { Blend = Blend };
        foreach (var (property, value) in _values) copy._values[property] = value;
        foreach (var (property, texture) in _textures) copy._textures[property] = texture;
        return copy;
    }
}
