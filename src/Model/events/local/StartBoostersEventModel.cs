using MessagePack;

namespace model.events.local;

/// <summary>Levels won in a row bring boosters to the next one.</summary>
[MessagePackObject]
public sealed class StartBoostersEventModel : BaseLocalEventModel
{
    /// <summary>The boosters for each length of the row, from 0 to the longest.</summary>
    [Key(20)] public Dictionary<int, RewardEventModel> StepsProto = [];
}

/// <summary>The player's record of the row.</summary>
public sealed class StartBoostersEventData : ActiveLocalEventBase<StartBoostersEventModel>
{
    public StartBoostersEventData() { }

    public StartBoostersEventData(StartBoostersEventModel model) : base(model) { }

    /// <summary>The levels won since the last loss, up to the longest row that counts.</summary>
    public int completedLevelsWithoutLoose;

    /// <summary>Still set after a start when the game was left during a level, which counts as a loss.</summary>
    public bool levelIsOpened;

    public override void Reset()
    {
        base.Reset();
        completedLevelsWithoutLoose = 0;
        levelIsOpened = false;
    }
}
