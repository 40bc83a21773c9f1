namespace engine.draw;

/// <summary>A picture that cameras draw into.</summary>
public sealed class RenderTexture : Texture
{
    /// <summary>Makes a texture that is as sharp as the game's picture in the window, and follows its size.</summary>
    public RenderTexture(string name) : this(name, (int)Screen.MinWidth, (int)Screen.MinHeight) => FollowsWindow = true;

    public RenderTexture(string name, int width, int height)
        : base(name, width, height, static () => throw new InvalidOperationException("A render texture has no stored pixels")) { }

    /// <summary>Width and height then say nothing about the pixels it really has.</summary>
    public bool FollowsWindow { get; }
}
