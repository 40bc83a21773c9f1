using MessagePack;

namespace model.content;

/// <summary>What characters of the town say after quests and levels.</summary>
[MessagePackObject]
public sealed class BubblesModel
{
    [Key(0)] public List<BubbleModel> Bubbles = [];
    [Key(1)] public bool Active;

    /// <summary>The quest that introduces a character. Others are known from the start.</summary>
    [Key(2)] public Dictionary<string, string> Introductions = [];

    public bool HasBubble(string id) => GetBubbleByQuestId(id) != null;

    public BubbleModel? GetBubbleByQuestId(string id) => Bubbles.Find(bubble => bubble.QuestId == id);

    public bool HasBubble(int level) => GetBubbleByLevel(level) != null;

    public BubbleModel? GetBubbleByLevel(int level) => Bubbles.Find(bubble => bubble.Level == level);
}

/// <summary>What characters say on certain occasions.</summary>
[MessagePackObject]
public sealed class BubblesNotificationModel
{
    [Key(0)] public List<BubbleNotification> Bubbles = [];
}
