/*
 * Credits its value to the player's additional lives under the event type, so other types of lives
 * stay as they are.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Energy for the levels of event scenes.</summary>
[MessagePackObject]
public sealed class EnergyRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(2)] public bool isView = true;

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    /// <summary>
    /// Here value is the field, as no parameter hides it.
    /// </summary>
    public override void Apply(UserData user, RewardSource source, IGameRoot game) => user.additionalLives.Add(LifeDataType.Event, value, source);
}
