using model.config;

namespace game.flow.levels;

/// <summary>A step of the challenge, which is over when it is lost.</summary>
public sealed class ChallengeLevel : LevelKind
{
    public override bool IsFree => true;
    public override bool HasHelp => false;
    public override ColorCode Color => ColorCode.Crimson;
    public override bool CanRetry => false;

    protected override bool IsCurrent() => Progress.IsChallenge();
}
