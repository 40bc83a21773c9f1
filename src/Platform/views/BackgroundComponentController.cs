using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.ui;

namespace views;

/// <summary>
/// Darkens the picture behind a level. Where a board goes on beyond what is seen of it, the picture also lies before it, with
/// a window for the part that is played.
/// </summary>
public sealed class BackgroundComponentController : Component
{
    [Bound] WorldSprite _shade;
    [Bound] Canvas _frame;
    [Bound] Image _framePicture, _frameShade;

    /// <param name="picture">The one behind the level.</param>
    /// <param name="inner">Clear within, in shares of what the camera sees.</param>
    /// <param name="outer">Everything beyond it is covered.</param>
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

    /// <summary>From shares of the screen to those of an image that covers it and sticks out.</summary>
    static Vector4 ToShares(Rect seen, Image image)
    {
        var (screen, shown) = (image.Node.Rect, image.ShownArea);
        var min = (screen.Min + seen.Min * screen.Size - shown.Min) / shown.Size;
        return new Vector4(min, min.X + seen.Width * screen.Width / shown.Width, min.Y + seen.Height * screen.Height / shown.Height);
    }

    /// <param name="light">From 0, black, to 1, the picture as it is.</param>
    public void DimmerTo(float light, float seconds)
    {
        foreach (var shade in new Graphic[] { _shade, _frameShade })
        {
            Engine.Current.Tweens.Kill(shade);
            shade.TweenAlpha(1 - light, seconds);
        }
    }
}
