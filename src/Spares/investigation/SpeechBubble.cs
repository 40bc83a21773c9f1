/*
 * Sets a phrase and a side, then plays one animation forwards to show the bubble and backwards to
 * hide it. The callback of the latest Play is kept in a field, which the handler added in OnCreate
 * reads when the animation completes.
 */
using System.Numerics;
using engine.scene;
using engine.text;
using views;
using views.kit.recipes;

namespace spares.investigation;

/// <summary>The speech of a character on either side of the picture.</summary>
public sealed class SpeechBubble : BaseViewCoreController
{
    [Bound] Label _text;
    [Bound] TweenAnimation _animation;
    Action? _onComplete;

    /// <summary>
    /// Changes as soon as showing or hiding starts, not when the animation ends.
    /// </summary>
    public new bool IsActive { get; private set; }

    public void Show(string phrase, Phrase.Position side, Action? onComplete)
    {
        _text.Text = phrase;
        SetPosition(side);
        Node.ActiveSelf = true;
        Play(onComplete);
    }

    /// <summary>Shows the bubble again with its last text.</summary>
    public void Show(Action? onComplete)
    {
        // Without text there is nothing to animate, so the callback runs at once, before this
        // method returns.
        if (!string.IsNullOrWhiteSpace(_text.Text))
        {
            Play(onComplete);
            return;
        }
        IsActive = true;
        onComplete?.Invoke();
    }

    public void Hide()
    {
        IsActive = false;
        _animation.PlayBackwards();
    }

    /// <summary>Mirrors the bubble on the right, but not its text.</summary>
    public void SetPosition(Phrase.Position side)
    {
        float direction = side == Phrase.Position.Right ? 1 : -1;
        // The absolute value makes repeated calls harmless: X = -300 becomes 300 for the right,
        // and stays 300 if set again.
        Node.LocalPosition = Node.LocalPosition with { X = MathF.Abs(Node.LocalPosition.X) * direction };
        // On the right both scales get X = -1, so the text's own mirroring cancels that of the
        // bubble.
        Node.Scale = _text.Node.Scale = new Vector2(-direction, 1);
    }

    protected override void OnCreate() => _animation.Completed += () => _onComplete?.Invoke();

    void Play(Action? onComplete)
    {
        IsActive = true;
        _onComplete = onComplete;
        _animation.Restart();
    }
}
