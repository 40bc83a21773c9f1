using MessagePack;
using model.config;

namespace model.content;

/// <summary>When the list of tasks opens automatically, and how characters point it out.</summary>
[MessagePackObject]
public sealed class OrganizerModel : BaseModel
{
    /// <summary>The list opens automatically after these levels.</summary>
    [Key(0)] public List<int> AutoOpenLevels = [];

    /// <summary>The completed level from which players are reminded of the list, and the number of levels between reminders.</summary>
    [Key(2)] public int MinLevelToCheckRepeatLevel;
    [Key(3)] public int RepeatTutorialCheckLevel;

    /// <summary>Minimum number of quests that can be completed together.</summary>
    [Key(4)] public int MinQuestsCountToAutocomplete;

    /// <summary>With more stars than this, the <see cref="MinStarsNotifications"/> are used.</summary>
    [Key(6)] public int MinStarsToShowNotification;

    /// <summary>Below this completed level, the <see cref="MaxLevelNotifications"/> are used.</summary>
    [Key(7)] public int MaxLevelToShowNotification;

    [Key(8)] public List<QuestOrganizerBubbleModel> MinStarsNotifications = [];
    [Key(9)] public List<QuestOrganizerBubbleModelLevel> MaxLevelNotifications = [];

    /// <summary>In this territory, the list opens as soon as there are enough stars for everything.</summary>
    [Key(10)] public string AutoOpenLocationId = "";

    /// <summary>Shown when everything that is left can be completed at once.</summary>
    [Key(11)] public QuestOrganizerBubbleModel? AllQuestsNotification;

    /// <summary>Shown when there are enough stars for a quest.</summary>
    [Key(12)] public List<QuestOrganizerBubbleModel> QuestStarNotification = [];
}

[MessagePackObject]
public sealed class QuestOrganizerBubbleModel
{
    [Key(0)] public string Character = "";
    [Key(1)] public string Emotion = "";

    /// <summary>The key of the text.</summary>
    [Key(2)] public string Locale = "";

    /// <summary>Its weight when one of several is chosen at random.</summary>
    [Key(3)] public int Weight;

    /// <summary>Milliseconds before it may be said again.</summary>
    [Key(4)] public int Countdown;
}

[MessagePackObject]
public sealed class QuestOrganizerBubbleModelLevel
{
    [Key(0)] public QuestOrganizerBubbleModel BubbleModel = new();

    /// <summary>The completed level at which it is said.</summary>
    [Key(1)] public int Level;
}
