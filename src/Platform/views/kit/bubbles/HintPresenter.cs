using engine.scene;
using engine.text;
using engine.ui;
using views.kit.recipes;

namespace views.kit.bubbles;

/// <summary>A hint that stays until code removes it.</summary>
public sealed class HintPresenter : Component
{
    [Bound] Label _text;
    [Bound] TweenAnimation _animation;

    public bool Shown { get; private set; }

    public void SetText(string text) => _text.Text = text;

    /// <summary>Sets the drawing order, if it has its own canvas.</summary>
    public void SetCanvas(string layer, int order)
    {
        if (Node.Get<Canvas>() is not { } canvas) return;
        canvas.Layer = layer;
        canvas.Order = order;
    }

    /// <param name="force">Whether to skip the animation.</param>
    public void Show(bool force = false)
    {
        Shown = true;
        _animation.Restart();
        if (force) _animation.Complete();
    }

    /// <param name="force">Whether to skip the animation.</param>
    public void Hide(bool force = false)
    {
        Shown = false;
        if (force) _animation.Rewind();
        else _animation.PlayBackwards();
    }
}
