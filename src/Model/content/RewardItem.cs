using MessagePack;
using model.config;

namespace model.content;

/// <summary>What the items of a reward share. The stored members are fields; the game sees them through <see cref="IReward"/>.</summary>
public abstract class RewardItem : IReward
{
    [Key(0)] public RewardType type;

    protected abstract int Amount { get; set; }
    protected abstract bool Shown { get; set; }

    /// <summary>Tells apart items of one kind that must not be added up.</summary>
    protected virtual object? Detail => null;

    RewardType IReward.Type => type;
    string IReward.SubType => $"{type}{Detail}";

    int IReward.Value
    {
        get => Amount;
        set => Amount = value;
    }

    bool IReward.IsView
    {
        get => Shown;
        set => Shown = value;
    }

    public virtual IReward Copy() => (IReward)MemberwiseClone();
}
