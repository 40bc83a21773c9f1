using core;
using hud;
using model.content;
using model.tutorial;

namespace daily.quests;

/// <summary>Creates bubbles in which a character points at the button of the daily tasks.</summary>
static class DailyQuestBubblesFactory
{
    /// <param name="type">Reminders are left out after other remarks; news is not.</param>
    /// <param name="countdown">Minutes before the same text can be shown again.</param>
    public static BubbleNotification CreateBubble(
        string character, string emotion, string locale, int weight, string id = "", BubbleNotificationType type = default, long countdown = 0) => new()
    {
        BubbleModel = new BubbleModel
        {
            Id = id, LocaleId = locale, EmotionId = emotion, PersonageId = character,
            ArrowTarget = nameof(HudBottomPanel), ArrowElement = "DailyQuestsIcon", Arrow = new PointerConfig { rotation = 180, offset = 60, scale = 0.75f },
        },
        Weight = weight,
        Type = type,
        Countdown = TimeUtility.ConvertMinutesToMilliseconds(countdown),
    };
}
