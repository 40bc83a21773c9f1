using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using views;

namespace scenario;

/// <summary>The screen turns black, a line tells where or when the story goes on, and the light comes back.</summary>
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

    /// <summary>It comes and goes by itself, in its own time.</summary>
    protected override void MakeShowAnimation(Sequence sequence) { }

    protected override void MakeHideAnimation(Sequence sequence) { }

    async Task Play()
    {
        Node.MoveToFront();
        CanvasGroup!.Alpha = 0;
        await CanvasGroup.TweenAlpha(1, FadeTime).Done;
        To.Value(() => 0f, shown => _text.VisibleCharacters = (int)shown, _text.Text.Length, LettersTime, this).WithEase(Ease.Linear);
        var change = _argument.Action?.Invoke() ?? Task.CompletedTask;
        await Wait.Seconds(_argument.Duration);
        try
        {
            await change;
        }
        catch (Exception failure)
        {
            // The story goes on where it was.
            Log.Failure(failure, "Changing the place of a story");
        }
        if (!Exists) return;
        await CanvasGroup.TweenAlpha(0, FadeTime).Done;
        Close();
    }
}
