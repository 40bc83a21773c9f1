using engine.scene;
using engine.text;
using views;
using views.kit.flares;

namespace events.startboosters;

/// <summary>One of the chests that open for levels won in a row. The best of the open ones is full, those before it are empty.</summary>
public sealed class StreakChest : BaseViewCoreController
{
    [Bound] Node _closed, _opened, _empty;
    [Bound] Label? _caption;

    public UIFlare? Flare => Node.GetBelow<UIFlare>();

    /// <param name="step">Its number; the first is 1.</param>
    /// <param name="completedSteps">The length of the row.</param>
    public void Init(int step, int completedSteps)
    {
        (_closed.ActiveSelf, _opened.ActiveSelf, _empty.ActiveSelf) = (step > completedSteps, step == completedSteps, step < completedSteps);
        _caption?.Text = step <= completedSteps ? core.ScriptLocalization.StartBooster_caption_active
            : step == completedSteps + 1 ? core.ScriptLocalization.StartBooster_caption_next_level
            : "";
    }
}
