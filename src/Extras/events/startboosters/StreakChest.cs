using engine.scene;
using engine.text;
using views;
using views.kit.flares;

namespace events.startboosters;

/// <summary>A chest for consecutive wins. The best open one is full, and the lower ones are empty.</summary>
public sealed class StreakChest : BaseViewCoreController
{
    [Bound] Node _closed, _opened, _empty;
    [Bound] Label? _caption;

    public UIFlare? Flare => Node.GetBelow<UIFlare>();

    /// <param name="step">Its number, starting with 1.</param>
    /// <param name="completedSteps">Number of consecutive wins.</param>
    public void Init(int step, int completedSteps)
    {
        (_closed.ActiveSelf, _opened.ActiveSelf, _empty.ActiveSelf) = (step > completedSteps, step == completedSteps, step < completedSteps);
        _caption?.Text = step <= completedSteps ? core.ScriptLocalization.StartBooster_caption_active
            : step == completedSteps + 1 ? core.ScriptLocalization.StartBooster_caption_next_level
            : "";
    }
}
