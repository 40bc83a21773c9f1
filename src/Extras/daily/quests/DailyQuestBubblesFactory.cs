using core;
using hud;
using model.content;
using model.tutorial;

namespace daily.quests;

/// <summary>Has a character speak and point at the button of the tasks of the day.</summary>
static class DailyQuestBubblesFactory
{
    /// <param name="countdown">Minutes until the same may be said again.</param>
    public static BubbleNotification CreateBubble(string character, string emotion, string locale, int weight, string id = "", long countdown = 0) => new()
    {
        BubbleModel = new BubbleModel
        {
            Id = id, LocaleId = locale, EmotionId = emotion, PersonageId = character,
            ArrowTarget = nameof(HudBottomPanel), ArrowElement = "DailyQuestsIcon", Arrow = new PointerConfig { rotation = 180, offset = 60, scale = 0.75f },
        },
        Weight = weight,
        Countdown = TimeUtility.ConvertMinutesToMilliseconds(countdown),
    };
}
