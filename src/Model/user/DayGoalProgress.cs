/*
 * Serialized by integer key, so changing a key or state number would misread data that was written
 * earlier.
 */
using MessagePack;

namespace model.user;

public enum DayGoalState : short
{
    Active = 1,
    OnHold = 2,
    ReadyToGetReward = 3,
}

/// <summary>A daily goal with its quests.</summary>
[MessagePackObject]
public sealed class DayGoalProgress
{
    [Key(0)] public DayGoalState State;
    [Key(1)] public string? DayGoalId;
    [Key(2)] public List<string>? QuestIds = [];
}
