/*
 * Adds a picture frame to the player's profile, together with the reason for which it was earned.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>A frame for the player's picture.</summary>
[MessagePackObject]
public sealed class GoldenFrameRewardItem : RewardItem
{
    [Key(1)] public UserFrameReason value;
    [Key(2)] public UserFrame frame;
    [Key(3)] public bool isView = true;

    /// <summary>
    /// The amount is the frame's enum number, not the field named value; in the setter, value is
    /// the incoming number.
    /// </summary>
    protected override int Amount { get => (int)frame; set => frame = (UserFrame)value; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => frame;

    /// <summary>
    /// Here value is the field again, that is, the reason.
    /// </summary>
    public override void Apply(UserData user, RewardSource source, IGameRoot game) => user.userProfile.AddUserFrame(value, frame);

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
