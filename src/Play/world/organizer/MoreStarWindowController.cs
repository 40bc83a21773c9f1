/*
 * Handles the window for a lack of stars and reports each step with the price and quest from its
 * argument. The play button tries to start a usual level. The close button goes to the task list
 * if another active quest is affordable, and otherwise just closes.
 */
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using views;
using views.kit.recipes;

namespace world.organizer;

/// <param name="QuestCost">In stars.</param>
/// <param name="QuestId">Several ids are joined to one text.</param>
public sealed record MoreStarWindowParams(int QuestCost, string QuestId);

/// <summary>Shows that the player has too few stars, and leads to levels, which give them.</summary>
public sealed class MoreStarWindowController : BaseUIController<MoreStarWindowParams>, ITutorialWindowTarget
{
    const float AnimationDelay = 0.2f;

    [Bound] Button _playButton, _closeButton;
    [Bound] NotEnoughWindowAnimation _animation;
    MoreStarWindowParams? _params;

    /// <summary>
    /// Gives the play button for every name, so a tutorial can point at nothing else here.
    /// </summary>
    public Node? GetTutorialElement(string elementName) => _playButton.Node;

    public override Task Hide()
    {
        // Sent however the window is hidden, so it can follow a "play" or "close" event.
        SendStatistic("hide");
        return base.Hide();
    }

    protected override void HandleArguments(MoreStarWindowParams? argument)
    {
        // Stored before the report, which reads the price and quest from it.
        _params = argument;
        SendStatistic("show");
    }

    protected override void PrepareLinks()
    {
        _playButton.Clicked.Add(() =>
        {
            SendStatistic("play");
            Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        });
        _closeButton.Clicked.Add(() =>
        {
            SendStatistic("close");
            // The stars may still suffice for another task.
            if (Features.Get<QuestController>().CanCompleteAny) SystemController.ViewManager.Show(Window.QuestsOrganizerWindow, withHide: ThisWindow);
            else Close();
        });
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        _animation.MakeShowAnimation(sequence, AnimationDelay);
    }

    /// <summary>
    /// Without an argument the event still goes out, with price 0 and an empty quest id.
    /// </summary>
    void SendStatistic(string action) => StatisticController.SendActionsEvent("not_enough_stars", action, _params?.QuestCost ?? 0, _params?.QuestId ?? "");
}
