using engine.scene;
using engine.tweens;

namespace views;

/// <summary>The show and hide animation of a window or panel. Used automatically if it is on the root element.</summary>
public abstract class BaseView : Component
{
    protected static ViewSettingsTemp Settings => ViewSettingsTemp.Current;

    /// <summary>Moves everything to the start of the show animation.</summary>
    public virtual void Init() { }

    public abstract Sequence GetShowSequence();
    public abstract Sequence GetHideSequence();
}
