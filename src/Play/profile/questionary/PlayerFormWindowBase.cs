/*
 * Ties the life of a question window to its argument. HandleArguments stores the argument and
 * either closes the window or lets the subclass fill it through ShowQuestion. Show and Hide report
 * to the statistics after the base class has finished, and CompleteQuestion is left for subclasses
 * to call when the player is done.
 */
using core;
using engine.tweens;
using engine.ui;
using views;

namespace profile.questionary;

/// <summary>The base class of windows for a question. They only open with one.</summary>
public abstract class PlayerFormWindowBase : BaseUIController<PlayerFormWindowParams>
{
    const float FadeDelay = 0.35f, FadeTime = 0.3f;

    PlayerFormWindowParams? _argument;

    /// <summary>
    /// Valid only after HandleArguments has received a question.
    /// </summary>
    protected PlayerFormWindowParams Argument => _argument!;

    public sealed override async Task Show()
    {
        await base.Show();
        // Without a question there is nothing to report, and Report would read a null Argument.
        if (_argument != null) Report("show");
    }

    public sealed override async Task Hide()
    {
        await base.Hide();
        if (_argument != null) Report("hide");
    }

    protected sealed override void HandleArguments(PlayerFormWindowParams? argument)
    {
        _argument = argument;
        if (argument == null) Close();
        else ShowQuestion();
    }

    /// <summary>
    /// The fade in runs from 0.35 to 0.65 of the sequence's time; the fade out starts at once.
    /// </summary>
    protected sealed override void MakeShowAnimation(Sequence sequence) => sequence.Insert(FadeDelay, CanvasGroup!.TweenAlpha(1, FadeTime).From(0));
    protected sealed override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, CanvasGroup!.TweenAlpha(0, FadeTime));

    protected abstract void ShowQuestion();
    protected abstract void Report(string action);

    /// <summary>Marks the question as completed, so that it is not asked again.</summary>
    protected void CompleteQuestion() => Features.Get<QuestionaryController>().CompleteQuestionary(Argument.Pools, Argument.Question);
}
