using MessagePack;

namespace model.content;

/// <summary>The content of a mini-game.</summary>
[Union(0, typeof(DressUpModel))]
public abstract class MiniGameModelBase
{
    public string Id = "";

    /// <summary>The first group has the play button, the second the scene.</summary>
    public EventPacks EventPacks = new();

    public MiniGamesType Type;
    public int StartLevel;

    /// <summary>The completed level after which it ends without a reward.</summary>
    public int EndLevel;

    public RewardModel? RewardsModel;
    public string ConfigName = "";
}
