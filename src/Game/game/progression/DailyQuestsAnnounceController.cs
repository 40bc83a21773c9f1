using core;
using game.events;
using model.events;
using ui.hud;

namespace game.progression;

/// <summary>Has the place of the tasks of the day say when they come.</summary>
public sealed class DailyQuestsAnnounceController : BaseController, IHaveHudBottomButton
{
    public ShowButton CanShowButton() =>
        LocalEventsAnnounceController.GetIconNameByEntity(AnnounceEntity.DailyQuests) is { } promise ? new ShowButton(true, promise.iconName, promise.resourceGroup, promise) : default;
}
