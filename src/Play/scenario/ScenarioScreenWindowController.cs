/*
 * Darkens the screen while an action changes the place behind it. HandleArguments prepares the
 * hidden line and starts Play, which fades in, starts the action once the screen is fully dark,
 * fades out when both the action and the given duration have ended, and closes the window.
 */
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using views;

namespace scenario;

/// <summary>Fades to black, shows a line with the place or time, and fades back in.</summary>
public sealed class ScenarioScreenWindowController : BaseUIController<ScenarioScreenWindowParams>
{
    const float FadeTime = 1, LettersTime = 0.5f;

    [Bound] Label _text;

    ScenarioScreenWindowParams _argument = new("", 0);

    protected override void HandleArguments(ScenarioScreenWindowParams? argument)
    {
        _argument = argument ?? _argument;
        _text.Text = _argument.Text == "" ? "" : LocalizationManager.GetTranslation(_argument.Text);
        _text.VisibleCharacters = 0;
        Play().Forget();
    }

    /// <summary>The window has its own animations.</summary>
    protected override void MakeShowAnimation(Sequence sequence) { }

    protected override void MakeHideAnimation(Sequence sequence) { }

    async Task Play()
    {
        Node.MoveToFront();
        CanvasGroup!.Alpha = 0;
        await CanvasGroup.TweenAlpha(1, FadeTime).Done;
        // Letters appear evenly over LettersTime, however long the line is: of 10 letters, 5 are
        // visible after 0.25 seconds.
        To.Value(() => 0f, shown => _text.VisibleCharacters = (int)shown, _text.Text.Length, LettersTime, this).WithEase(Ease.Linear);
        var change = _argument.Action?.Invoke() ?? Task.CompletedTask;
        // The action runs during this wait, so the longer of the two counts: a duration of 2 and
        // an action of 3 seconds give 3.
        await Wait.Seconds(_argument.Duration);
        try
        {
            await change;
        }
        catch (Exception failure)
        {
            // Continue at the previous place.
            Log.Failure(failure, "Changing the place of a story");
        }
        // The window can be destroyed during the waits above.
        if (!Exists) return;
        await CanvasGroup.TweenAlpha(0, FadeTime).Done;
        Close();
    }
}
