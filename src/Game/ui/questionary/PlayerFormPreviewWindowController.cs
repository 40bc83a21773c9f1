/*
 * Invites the player to answer a question and shows the reward for it. Accepting hands the same
 * argument on to the question window, while closing completes the questionary without an answer.
 * The argument arrives through HandleArguments, and every statistic takes its ids from it.
 */
using System.Globalization;
using analytics;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using views;
using views.texts;

namespace ui.questionary;

/// <summary>Somebody would like to know something, and offers a little for the answer.</summary>
public sealed class PlayerFormPreviewWindowController : BaseUIController<PlayerFormWindowParameter>
{
    [Bound] Button _closeButton, _okButton;
    [Bound] Label _text, _moneyText;
    PlayerFormWindowParameter _argument = null!;

    public override async Task Show()
    {
        await base.Show();
        Report("show");
    }

    public override async Task Hide()
    {
        await base.Hide();
        // Sent after base.Hide has ended, so the click on a button is reported before it.
        Report("hide");
    }

    protected override void HandleArguments(PlayerFormWindowParameter? argument)
    {
        if (argument == null)
        {
            // Without an argument there is nothing to ask: the window closes, with its texts and
            // buttons not set up.
            Close();
            return;
        }
        _argument = argument;
        _text.Text = TextTagsSetter.FindTags(SystemController.LocaleController.GetTranslation("questionnaire_2_preview_text_bubble"), SystemController.User);
        // Only the first reward is shown; a missing or empty reward reads 0.
        _moneyText.Text = (SystemController.SystemModel.QuestionaryModel.AnswerReward?.rewards.FirstOrDefault()?.Value ?? 0).ToString(CultureInfo.InvariantCulture);
        _okButton.Clicked.Set(() =>
        {
            Report("yes");
            SystemController.ViewManager.Show<PlayerFormQuestionWindowController, PlayerFormWindowParameter>(Window.PlayerFormQuestionWindow, _argument, withHide: ThisWindow);
        });
        _closeButton.Clicked.Set(() =>
        {
            Report("close");
            Close();
            // Refusing counts as done. The other button leaves completion alone and passes the
            // argument on.
            SystemController.GameController.QuestionaryController.CompleteQuestionary(_argument.Pools, _argument.Question);
        });
    }

    void Report(string action)
    {
        // The field is null until a valid argument has come, despite its type, and then nothing is
        // sent.
        if (_argument != null) StatisticController.SendActionsEvent("form_preview", action, _argument.Question.Id, "", "", "", _argument.PoolId);
    }
}
