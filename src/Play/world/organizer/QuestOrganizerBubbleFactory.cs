/*
 * Turns a configured model into a bubble notification. Text, emotion, character, weight and
 * countdown come from the model, while the arrow's target and placement and the QuestStar type are
 * the same for each bubble.
 */
using hud;
using model.content;
using model.tutorial;

namespace world.organizer;

/// <summary>Creates bubbles in which a character points at the button of the list.</summary>
static class QuestOrganizerBubbleFactory
{
    public static BubbleNotification CreateBubble(QuestOrganizerBubbleModel model) => new()
    {
        BubbleModel = new BubbleModel
        {
            LocaleId = model.Locale, EmotionId = model.Emotion, PersonageId = model.Character,
            ArrowTarget = nameof(HudBottomPanel), ArrowElement = "QuestsOrganizerIcon",
            Arrow = new PointerConfig { rotation = 135, offset = 120, scale = 0.75f },
        },
        Weight = model.Weight,
        Countdown = model.Countdown,
        Type = BubbleNotificationType.QuestStar,
    };
}
