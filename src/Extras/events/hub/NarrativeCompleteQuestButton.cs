/*
 * Offers the next scene of the story and starts it on a tap. PrepareLinks fills the texts and the
 * progress panel from the current stage, then ties the tap to Play, which either lets
 * NarrativeEventController charge for the scene and run it, or opens the window about missing
 * pages.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;

namespace events.hub;

/// <summary>Shows the name and price of the next scene of the story. A tap plays it, or explains where pages come from.</summary>
public sealed class NarrativeCompleteQuestButton : BaseUIController, ITutorialWindowTarget
{
    [Bound] Button _clickButton;
    [Bound] Label _buttonText, _price;
    [Bound] NarrativeProgressPanel _narrativeProgressPanel;

    public Node? GetTutorialElement(string elementName) => Node;

    protected override void PrepareLinks()
    {
        // Without a current episode nothing is filled in and the button gets no handler, so a tap
        // does nothing.
        if (Features.Find<NarrativeEventController>() is not { Stage: { } stage } story) return;
        _buttonText.Text = LocalizationManager.GetTranslation(story.NextStep.LevelKey);
        _price.Text = story.NextStep.Cost.ToString(CultureInfo.InvariantCulture);
        _narrativeProgressPanel.Init(stage, story.Data.completedScreenPlaysCount);
        _clickButton.Clicked.Add(() => Play(story).Forget());
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        _narrativeProgressPanel.PresentRewards(sequence);
    }

    static async Task Play(NarrativeEventController story)
    {
        // A finished story has to leave here, because IsCanPlayScreenPlay is false for it too and
        // the tap would open the window about missing pages.
        if (SystemController.ViewManager.IsShowingAnyWindow || story.AllStepsCompleted) return;
        if (story.IsCanPlayScreenPlay)
        {
            if (await SystemController.StateConflictController.CanContinue()) await story.TryPlayScreenPlay();
        }
        else SystemController.ViewManager.Show(Window.NarrativeEventNotEnoughBooksWindow);
    }
}
