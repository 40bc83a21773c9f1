using System.Globalization;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using views;

namespace spares.hud;

/// <summary>A number such as "- 5" that floats over another view for a moment, and then destroys itself.</summary>
public sealed class FastAnimationController : BaseUIController
{
    const float FadeTime = 0.3f, MoveStart = 0.2f, MoveTime = 1, FadeOutStart = 0.7f, Distance = 60;

    [Bound] Label _countText;

    /// <param name="customSym">The sign before the number; a minus if it is empty.</param>
    public void Init(int count, string customSym = "") =>
        _countText.Text = string.Create(CultureInfo.InvariantCulture, $"{(customSym == "" ? "-" : customSym)} {count}");

    /// <summary>Lets the number rise from its current position.</summary>
    /// <param name="parent">Null for the canvas.</param>
    public void Play(Node? parent = null) => Float(parent, static y => y + Distance);

    /// <summary>Moves the number to a point below the parent's pivot. Completes when it has gone.</summary>
    /// <inheritdoc cref="Play"/>
    public Task PlayAsync(Node? parent = null) => Float(parent, static _ => -Distance).Done;

    Sequence Float(Node? parent, Func<float, float> getEnd)
    {
        Node.SetParent(parent ?? SystemController.ViewManager.Canvas);
        var place = Node.LocalPosition;
        return new Sequence().WithTarget(this)
            .Insert(0, CanvasGroup!.TweenAlpha(1, FadeTime))
            .Insert(MoveStart, Node.TweenLocal(place with { Y = getEnd(place.Y) }, MoveTime))
            .Insert(FadeOutStart, CanvasGroup!.TweenAlpha(0, FadeTime))
            .OnComplete(Node.Destroy);
    }
}
