using MessagePack;
using model.config;

namespace model.events.local;

/// <summary>Consecutive wins bring boosters for the next level.</summary>
[MessagePackObject]
public sealed class StartBoostersEventModel : BaseLocalEventModel
{
    /// <summary>The boosters for each length of a streak, from 0 to the longest.</summary>
    [Key(20)] public Dictionary<int, RewardEventModel> StepsProto = [];
}

/// <summary>The player's current streak.</summary>
public sealed class StartBoostersEventData : ActiveLocalEventBase<StartBoostersEventModel>
{
    public StartBoostersEventData() { }

    public StartBoostersEventData(StartBoostersEventModel model) : base(model) { }

    /// <summary>Number of wins since the last loss, limited to the longest streak that counts. Passing as in <see cref="SkillEventData"/>.</summary>
    [Passing] public int completedLevelsWithoutLoose;

    /// <summary>Whether a level is being played. If it is still set after a start, the game was closed during a level, which counts as a loss.</summary>
    [Passing] public bool levelIsOpened;

    public override void Reset()
    {
        base.Reset();
        completedLevelsWithoutLoose = 0;
        levelIsOpened = false;
    }
}
