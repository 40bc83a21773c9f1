using engine.scene;
using engine.ui;
using engine.ui.controls;

namespace hud;

/// <summary>
/// The icon of an event with a progress bar, which fills when the points of a level arrive. It stays until the player has taken their prizes.
/// </summary>
public abstract class BarIconPresenter : EventIconPresenter
{
    [Bound] Slider _progress;

    protected override bool DestroyOnTimesUp => false;

    /// <summary>Progress from 0 to 1.</summary>
    protected float Progress
    {
        set => _progress.Value = value;
    }

    /// <summary>Animates the bar to this value. Completes when it gets there.</summary>
    protected Task Fill(float progress, float seconds) => _progress.TweenValue(progress, seconds).Done;
}
