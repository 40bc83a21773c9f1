using BoosterType = model.content.boosters.TYPE;

namespace match3.model;

/// <summary>Durations of effects, in seconds, that the rules wait for.</summary>
public static class GameFieldDurations
{
    public const float TowelRemoveDuration = 0.01f;
    public const float TyrHitDuration = 0.23333332f;
    public const float FloaterMoveDelay = 0.2f;

    public static float BoosterDelay(BoosterType type) => type == BoosterType.BOOSTER_1 ? 0.8f : 1;

    /// <summary>From the start of a double MULTI to its blast.</summary>
    public static float MultiMultiDuration(bool tyr, bool isGold) => tyr ? 0.27f : isGold ? 2.3f : 2.29f;

    public static float FlowerbedUpdateDelay(uint grade) => grade switch
    {
        1 => 0.53333336f,
        2 => 0.56666666f,
        _ => 0,
    };
}
