using System.Numerics;

namespace events.battleroyal;

/// <summary>The far shore with the treasure. It is behind the lake from the beginning, and comes closer with the last rocks.</summary>
public sealed class RewardAreaBR : PlatformBR
{
    const float Farthest = 3, Horizon = 140, Way = 250, Growth = 0.9f;

    public override void SetDistance(float rows)
    {
        float nearness = 1 - Math.Clamp(rows, 0, Farthest) / Farthest;
        nearness *= nearness;
        Node.LocalPosition = new Vector2(0, Horizon - Way * nearness);
        Node.Scale = new Vector2(1 + Growth * nearness);
        Node.Z = Math.Max(rows, 0);
    }
}
