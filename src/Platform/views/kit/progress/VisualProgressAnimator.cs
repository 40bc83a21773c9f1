using engine.scene;
using engine.tweens;

namespace views.kit.progress;

/// <summary>Something that displays progress.</summary>
public abstract class VisualProgressAnimator : Component
{
    /// <summary>Moves from the current value to another one.</summary>
    /// <param name="snapping">Whether it moves in whole steps.</param>
    /// <param name="slowDownAtEnd">Whether the last part is slower, which increases the total time.</param>
    public abstract Tween DoProgress(float endValue, float duration, bool snapping = false, bool slowDownAtEnd = false);

    /// <summary>Shows a value immediately.</summary>
    public abstract void SetProgress(float value);

    public abstract float GetProgress();
}
