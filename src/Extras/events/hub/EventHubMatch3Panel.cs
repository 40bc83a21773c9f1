/*
 * Shows the keys for a win beside the board and hides itself when HubEventsController says they
 * cannot be lost. PrepareLinks fills the texts, listens for changed attempts and sets the
 * visibility before AutoShowBubble reads it. The bubble opens on a tap, or by itself once for a
 * hard level.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using level.panels;
using model.config;
using model.user;
using sound;
using views.kit.bubbles;
using views.texts;

namespace events.hub;

/// <summary>Shows the number of keys for a win next to the board. Explains them before a hard level.</summary>
public sealed class EventHubMatch3Panel : BaseMatch3UIController
{
    const float BubbleTime = 4;

    /// <summary>The last level with an explanation.</summary>
    static readonly PerGame<string> ExplainedLevel = new(static () => "");

    [Bound] Button _button;
    [Bound] Label _buttonText;
    [Bound] TextBubblePresenter _textBubblePresenter;

    static UserGameData Levels => SystemController.User.gameData!;

    protected override void PrepareLinks()
    {
        _textBubblePresenter.Init(
            TextTagsSetter.GetFormattedMaterialText(ScriptLocalization.EventHub_KeysTooltip, MaterialNames.MaterialDarkGreen), autoHide: true);
        _button.Clicked.Add(() =>
        {
            SoundManager.Play(AudioClipType.interface_button);
            _textBubblePresenter.Show();
        });
        _buttonText.Text = string.Create(CultureInfo.InvariantCulture, $"+{HubEventsController.GetKeysCountByLevel()}");
        Levels.LevelAttemptsChanged += Update;
        Update();
        AutoShowBubble().Forget();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Pairs with the subscription in PrepareLinks; the user's data would otherwise go on
        // calling a destroyed panel.
        Levels.LevelAttemptsChanged -= Update;
    }

    /// <summary>
    /// The parameter only fits the event's signature, and its default allows the direct call in
    /// PrepareLinks.
    /// </summary>
    void Update(int attempts = 0) => Node.ActiveSelf = Features.Get<HubEventsController>().CanShowPreloseRegularPoint();

    async Task AutoShowBubble()
    {
        // Needs a visible panel and a level with a difficulty above 0, without a tutorial and not
        // the one explained last.
        if (!Node.ActiveSelf || SystemController.User.LevelData is not { difficult: > 0, tutorial: null } level || level.levelKey == ExplainedLevel.Value) return;
        // Stored before the wait, so another start of the same level does not explain it again.
        ExplainedLevel.Value = level.levelKey;
        // Also ends when the panel is destroyed, which is why Exists is tested next.
        await Wait.Until(() => Shown || !Exists);
        if (!Exists) return;
        _textBubblePresenter.Show();
        await Wait.Seconds(BubbleTime);
        if (Exists) _textBubblePresenter.Hide();
    }
}
