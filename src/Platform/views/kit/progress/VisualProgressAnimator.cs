using engine.scene;
using engine.tweens;

namespace views.kit.progress;

/// <summary>Something that shows a progress, whatever it looks like.</summary>
public abstract class VisualProgressAnimator : Component
{
    /// <summary>Leads it from where it is to another value.</summary>
    /// <param name="snapping">It goes in whole steps.</param>
    /// <param name="slowDownAtEnd">The last part takes longer, and so does the whole.</param>
    public abstract Tween DoProgress(float endValue, float duration, bool snapping = false, bool slowDownAtEnd = false);

    /// <summary>Shows a value at once.</summary>
    public abstract void SetProgress(float value);

    public abstract float GetProgress();
}
