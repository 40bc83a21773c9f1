using core;
using events;
using hud;
using model.events;

namespace daily.quests;

/// <summary>Has the place of the tasks of the day say when they come.</summary>
public sealed class DailyQuestsAnnounceController : BaseController, IHaveHudBottomButton
{
    public ShowButton CanShowButton() =>
        LocalEventsAnnounceController.GetIconNameByEntity(AnnounceEntity.DailyQuests) is { } promise
            ? new ShowButton(true, promise.iconName, promise.resourceGroup, promise)
            : default;
}
