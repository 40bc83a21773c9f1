using MessagePack;

namespace model.content.boosters;

[MessagePackObject]
public sealed class BoostersModel
{
    /// <summary>The boosters that are used on the board.</summary>
    [Key(0)] public List<GamefieldBoosterModel> GamefieldBoosters = [];

    /// <summary>The boosters that are chosen before a level.</summary>
    [Key(1)] public List<StartBoosterModel> StartBoosters = [];

    public StartBoosterModel? GetStartBoosterByType(TYPE type) => StartBoosters.Find(booster => booster.type == type);
}
