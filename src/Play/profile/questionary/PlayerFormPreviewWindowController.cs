/*
 * Fills in the announcement and the reward, then waits for one of two buttons. Accepting replaces
 * this window with the question window and passes on the same argument, so the question is not
 * completed yet. Closing completes it without an answer.
 */
using System.Globalization;
using analytics;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using views.texts;

namespace profile.questionary;

/// <summary>A character announces a question, and offers a small reward for the answer.</summary>
public sealed class PlayerFormPreviewWindowController : PlayerFormWindowBase
{
    [Bound] Button _closeButton, _okButton;
    [Bound] Label _text, _moneyText;

    protected override void ShowQuestion()
    {
        _text.Text = TextTagsSetter.FindTags(SystemController.LocaleController.GetTranslation("questionnaire_2_preview_text_bubble"), SystemController.User);
        // Shows only the value of the first reward, or 0 if there is none.
        _moneyText.Text = (SystemController.SystemModel.QuestionaryModel.AnswerReward?.rewards.FirstOrDefault()?.Value ?? 0)
            .ToString(CultureInfo.InvariantCulture);
        _okButton.Clicked.Set(() =>
        {
            Report("yes");
            SystemController.ViewManager.Show<PlayerFormQuestionWindowController, PlayerFormWindowParams>(
                Window.PlayerFormQuestionWindow, Argument, withHide: ThisWindow);
        });
        _closeButton.Clicked.Set(() =>
        {
            Report("close");
            Close();
            // Declining counts as completed too, so the player is not asked this question again.
            CompleteQuestion();
        });
    }

    protected override void Report(string action) =>
        StatisticController.SendActionsEvent("form_preview", action, Argument.Question.Id, "", "", "", Argument.PoolId);
}
