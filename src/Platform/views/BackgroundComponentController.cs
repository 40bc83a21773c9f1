using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.ui;

namespace views;

/// <summary>Darkens the picture behind a level. If the board is larger than its visible part, the picture also covers its surroundings.</summary>
public sealed class BackgroundComponentController : Component
{
    [Bound] WorldSprite _shade;
    [Bound] Canvas _frame;
    [Bound] Image _framePicture, _frameShade;

    /// <param name="picture">The picture behind the level.</param>
    /// <param name="inner">The clear area, in shares of the visible area.</param>
    /// <param name="outer">Everything beyond this area is covered.</param>
    public void ActivateFrame(Sprite picture, Camera camera, Rect inner, Rect outer)
    {
        _frame.Node.ActiveSelf = true;
        _frame.Camera = camera;
        _framePicture.Sprite = picture;
        foreach (var image in new[] { _framePicture, _frameShade })
        {
            image.OwnMaterial.Set("_InnerClip", ToShares(inner, image));
            image.OwnMaterial.Set("_OuterClip", ToShares(outer, image));
        }
    }

    /// <param name="light">From 0 (black) to 1 (unchanged).</param>
    public void DimmerTo(float light, float seconds)
    {
        foreach (var shade in new Graphic[] { _shade, _frameShade })
        {
            Engine.Current.Tweens.Kill(shade);
            shade.TweenAlpha(1 - light, seconds);
        }
    }

    /// <summary>Converts shares of the screen to shares of an image that covers the screen and extends beyond it.</summary>
    static Vector4 ToShares(Rect seen, Image image)
    {
        var (screen, shown) = (image.Node.Rect, image.ShownArea);
        var min = (screen.Min + seen.Min * screen.Size - shown.Min) / shown.Size;
        return new Vector4(min, min.X + seen.Width * screen.Width / shown.Width, min.Y + seen.Height * screen.Height / shown.Height);
    }
}
