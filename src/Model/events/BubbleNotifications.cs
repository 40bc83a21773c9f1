using MessagePack;
using model.content;

namespace model.events;

/// <summary>What characters say about an event.</summary>
[MessagePackObject]
public sealed class BubbleNotifications
{
    [Key(0)] public List<BubbleNotification> Bubbles = [];
}
