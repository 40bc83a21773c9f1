/*
 * Implements IReward once for the reward classes, which supply Amount, Shown and the way of
 * giving.
 */
using MessagePack;
using model.config;
using model.user;
using Newtonsoft.Json;

namespace model.content;

/// <summary>The common part of all rewards. Only fields are stored.</summary>
public abstract class RewardItem : IReward
{
    [Key(0)] public RewardType type;

    [IgnoreMember, JsonIgnore] public RewardType Type => type;
    /// <summary>
    /// Two max_lives items match only if their reasons do; hub_keys items always match, having no
    /// Detail.
    /// </summary>
    [IgnoreMember, JsonIgnore] public string SubType => $"{type}{Detail}";
    [IgnoreMember, JsonIgnore] public int Value { get => Amount; set => Amount = value; }
    [IgnoreMember, JsonIgnore] public bool IsView { get => Shown; set => Shown = value; }

    protected abstract int Amount { get; set; }
    protected abstract bool Shown { get; set; }

    /// <summary>Distinguishes items of one kind that must not be added up.</summary>
    protected virtual object? Detail => null;

    public virtual bool CanDisplay(IGameRoot game) => true;

    public abstract void Apply(UserData user, RewardSource source, IGameRoot game);

    /// <summary>
    /// Ignores the delay and gives the item at once.
    /// </summary>
    public virtual void Apply(UserData user, float delay, IGameRoot game) => Apply(user, RewardSource.NONE, game);

    /// <summary>
    /// Binds to Visit(IReward), so a class with its own overload must repeat this line in an
    /// override.
    /// </summary>
    public virtual void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);

    /// <summary>
    /// A shallow copy: subclasses must duplicate mutable objects they hold.
    /// </summary>
    public virtual IReward Copy() => (IReward)MemberwiseClone();
}
