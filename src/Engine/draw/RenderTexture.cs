namespace engine.draw;

/// <summary>A picture that cameras draw into. Without a size it is as large as the window's picture and follows it.</summary>
public sealed class RenderTexture(string name, int width = 0, int height = 0)
    : Texture(name, width, height, static () => throw new InvalidOperationException("A render texture has no stored pixels"))
{
    public bool FollowsWindow => Width == 0;
}
