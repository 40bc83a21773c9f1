using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using views;

namespace spares.windows;

/// <summary>A picture behind a scene of the story, which fades in and out.</summary>
public sealed class PictureScreenController : BaseViewCoreController
{
    [Bound] Image _image;

    CanvasGroup Group => Node.Require<CanvasGroup>();

    /// <param name="duration">In seconds.</param>
    public Tween Show(Sprite picture, float duration)
    {
        Node.MoveToBack();
        _image.Sprite = picture;
        Group.Interactable = true;
        return Group.TweenAlpha(1, duration).From(0);
    }

    /// <inheritdoc cref="Show"/>
    public Tween Hide(float duration)
    {
        Group.Interactable = false;
        return Group.TweenAlpha(0, duration).OnComplete(Node.Destroy);
    }
}
