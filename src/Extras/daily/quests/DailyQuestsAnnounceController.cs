using core;
using hud;
using model.events;

namespace daily.quests;

/// <summary>Announces the daily tasks, at the position of their later button.</summary>
public sealed class DailyQuestsAnnounceController : BaseController, IHaveHudBottomButton
{
    public HudButton HudButton => HudButton.DailyQuestsAnnounce;
    public ShowButton CanShowButton() => Features.Find<IAnnounceFeatures>()?.GetAnnouncement(AnnounceEntity.DailyQuests) ?? default;
}
