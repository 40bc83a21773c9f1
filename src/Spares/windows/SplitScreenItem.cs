using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace spares.windows;

/// <summary>A picture of a split screen that fades in while sliding to its position. It extends beyond its part of the screen.</summary>
public sealed class SplitScreenItem : Component
{
    const float Zoom = 1.8f, ShowTime = 1;

    [Bound] Image _image;

    /// <param name="picture">Null leaves its part empty.</param>
    /// <param name="additionalSize">Transparent margins of the picture.</param>
    /// <param name="posOffset">Horizontal offset from the middle of its part.</param>
    /// <param name="startOffset">Offset at which it starts.</param>
    public void Init(Sprite? picture, Vector2 additionalSize = default, float posOffset = 0, float startOffset = 0, float showDelay = 0)
    {
        var frame = _image.Node;
        frame.ActiveSelf = picture != null;
        if (picture == null) return;
        _image.Sprite = picture;
        var visible = picture.Size - additionalSize;
        float height = Node.Size.Y * Zoom;
        frame.Size = new Vector2(visible.X / visible.Y * height, additionalSize.Y + height);
        var place = frame.AnchoredPosition + new Vector2(posOffset, 0);
        new Sequence().WithTarget(this)
            .Insert(showDelay, _image.TweenAlpha(1, ShowTime).From(0))
            .Insert(showDelay, frame.TweenAnchored(place, ShowTime).From(place + new Vector2(startOffset, 0)));
    }
}
