using MessagePack;
using model.config;

namespace model.content;

/// <summary>When the list of quests opens by itself, and what characters say to point it out.</summary>
[MessagePackObject]
public sealed class OrganizerModel : BaseModel
{
    /// <summary>The list of tasks opens by itself after these levels.</summary>
    [Key(0)] public List<int> AutoOpenLevels = [];

    /// <summary>The completed level from which players are reminded of it, and the levels between two reminders.</summary>
    [Key(2)] public int MinLevelToCheckRepeatLevel;
    [Key(3)] public int RepeatTutorialCheckLevel;

    /// <summary>The least number of quests that can be completed together.</summary>
    [Key(4)] public int MinQuestsCountToAutocomplete;

    /// <summary>With more stars than this, <see cref="MinStarsNotifications"/> are said.</summary>
    [Key(6)] public int MinStarsToShowNotification;

    /// <summary>Below this completed level, <see cref="MaxLevelNotifications"/> are said.</summary>
    [Key(7)] public int MaxLevelToShowNotification;

    [Key(8)] public List<QuestOrganizerBubbleModel> MinStarsNotifications = [];
    [Key(9)] public List<QuestOrganizerBubbleModelLevel> MaxLevelNotifications = [];

    /// <summary>In this territory it opens as soon as the stars pay for all that is left.</summary>
    [Key(10)] public string AutoOpenLocationId = "";

    /// <summary>Said when all that is left can be completed at once.</summary>
    [Key(11)] public QuestOrganizerBubbleModel? AllQuestsNotification;

    /// <summary>Said when the stars pay for a quest.</summary>
    [Key(12)] public List<QuestOrganizerBubbleModel> QuestStarNotification = [];
}

[MessagePackObject]
public sealed class QuestOrganizerBubbleModel
{
    [Key(0)] public string Character = "";
    [Key(1)] public string Emotion = "";

    /// <summary>The key of the text.</summary>
    [Key(2)] public string Locale = "";

    /// <summary>How often it is chosen, beside others.</summary>
    [Key(3)] public int Weight;

    /// <summary>Milliseconds until it may be said again.</summary>
    [Key(4)] public int Countdown;
}

[MessagePackObject]
public sealed class QuestOrganizerBubbleModelLevel
{
    [Key(0)] public QuestOrganizerBubbleModel BubbleModel = new();

    /// <summary>The completed level at which it is said.</summary>
    [Key(1)] public int Level;
}
