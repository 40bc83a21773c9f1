namespace engine.draw;

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTexture : Texture
{
    /// <summary>Makes a texture with the resolution of the window, which follows its size.</summary>
    public RenderTexture(string name) : this(name, (int)Screen.MinWidth, (int)Screen.MinHeight) => FollowsWindow = true;

    public RenderTexture(string name, int width, int height)
        : base(name, width, height, static () => throw new InvalidOperationException("A render texture has no stored pixels")) { }

    /// <summary>Whether it has the resolution of the window, regardless of its width and height.</summary>
    public bool FollowsWindow { get; }
}
