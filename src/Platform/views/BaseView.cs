using engine.scene;
using engine.tweens;

namespace views;

/// <summary>How a window or panel comes and goes. Standing on its outermost element, it is played by itself.</summary>
public abstract class BaseView : Component
{
    /// <summary>Puts everything where the way in begins.</summary>
    public virtual void Init() { }

    public abstract Sequence GetShowSequence();
    public abstract Sequence GetHideSequence();
}
