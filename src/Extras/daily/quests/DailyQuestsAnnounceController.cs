using core;
using hud;
using model.events;

namespace daily.quests;

/// <summary>Has the place of the tasks of the day say when they come.</summary>
public sealed class DailyQuestsAnnounceController : BaseController, IHaveHudBottomButton
{
    public HudButton HudButton => HudButton.DailyQuestsAnnounce;
    public ShowButton CanShowButton() => Features.Find<IPromiseFeatures>()?.GetPromise(AnnounceEntity.DailyQuests) ?? default;
}
