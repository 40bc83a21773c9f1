using engine.scene;
using engine.ui;
using engine.ui.controls;

namespace hud;

/// <summary>The icon of an event with a bar, which fills as what a level has brought arrives. It stays until the player has taken his prizes.</summary>
public abstract class BarIconPresenter : EventIconPresenter
{
    [Bound] Slider _progress;

    protected override bool DestroyOnTimesUp => false;

    /// <summary>How full the bar is, from 0 to 1.</summary>
    protected float Progress
    {
        set => _progress.Value = value;
    }

    /// <summary>Ends when the bar is as full as that.</summary>
    protected Task Fill(float progress, float seconds) => _progress.TweenValue(progress, seconds).Done;
}
