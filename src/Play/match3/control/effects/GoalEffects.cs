using System.Numerics;
using match3.model;
using match3.view;
using match3.view.effects;
using model.config;
using static match3.model.GoalData;

namespace match3.control.effects;

/// <summary>Things that fly to the goals, or from an obstacle onto the board.</summary>
public sealed class GoalEffects(GameFieldLogicController game) : BoardEffects(game), IGoalEffects
{
    const float SafeTextEffectDelay = 0.4f;

    /// <summary>Seconds of flight for the coins of a safe and of magic time, and seconds of the glow at the counter.</summary>
    const float CoinFlight = 1, CoinGlow = 0.3f;

    /// <summary>Seconds between activations of specials.</summary>
    const float MagicTimeStep = 0.1f;

    /// <summary>Coins for each picture that leaves a safe. The last picture stands for the remaining coins.</summary>
    const int CoinsOfPicture = 8, CoinsOfLastPicture = 10, LastPicture = 5;

    /// <summary>The sounds of specials in magic time, each higher than the previous one.</summary>
    static readonly AudioClipType[] Steps =
        [AudioClipType.AutoMatch1, AudioClipType.AutoMatch2, AudioClipType.AutoMatch3, AudioClipType.AutoMatch4, AudioClipType.AutoMatch5];

    readonly Lock _safeTextLock = new();

    /// <summary>Times of the rules at which the texts of opened safes appear. The end of the level waits for them.</summary>
    readonly List<double> _safeTextEffects = [];

    public void ShowGemSpawnVFX(int index, int targetIndex, float delay, float duration, int pendantIndex)
    {
        delay = Math.Max(delay, 0);
        var target = GetPosition(targetIndex);
        var start = GetPosition(index) + new Vector3(PendantBoxViewController.Offset[pendantIndex], 0);
        const float leave = PendantBoxViewController.PendantSpawnDelay;
        ExecuteCoroutine(VfxController?.Flights.ShowGemSpawnEffect(start, target, delay + leave, duration - leave));
        ShowPlainVFX(target, VFX_TYPE.GEM_SPAWN, delay + duration);
        Vibrate(Vibration.Short, delay + duration);
    }

    public void ShowFlowerSpawnVFX(int index, int targetIndex, float delay, float duration)
    {
        Vibrate(Vibration.Short, delay + duration);
        ExecuteCoroutine(VfxController?.Flights.ShowFlowerSpawnEffect(GetPosition(index), GetPosition(targetIndex), Math.Max(delay, 0), duration));
    }

    public void ShowGoalVFX(int index, GOAL_TYPE type, uint color, float delay, float additionalDuration, float startScale, float endScale)
    {
        ShowGoalVFX(GetFlatPosition(index), type, color, delay, additionalDuration, startScale, endScale);
        var arrival = delay + additionalDuration;
        if (type is GOAL_TYPE.FISH or GOAL_TYPE.PENDANT) Vibrate(Vibration.Short, delay);
        if (type is not (GOAL_TYPE.COLOR or GOAL_TYPE.COFFEE)) Vibrate(Vibration.Short, arrival);
    }

    public void ShowCookieGoalEffect(int index, float delay, float duration)
    {
        ExecuteCoroutine(VfxController?.Goals.ShowGoalEffect(GetFlatPosition(index), GOAL_TYPE.CRAB_IN_SUB, 0, delay, duration, 0.65f, 0.75f));
        Vibrate(Vibration.Short, delay + duration);
    }

    public void ShowRuneGoalVFX(float posX, float posY, GameFieldRuneData.RUNE_TYPE runeType, float delay, float additionalDuration)
    {
        ExecuteCoroutine(VfxController?.Goals.ShowRuneGoalEffect(new Vector2(posX, posY), runeType, delay, additionalDuration));
        Vibrate(Vibration.Short, delay + additionalDuration);
    }

    /// <summary>Activates a special in magic time and turns it into coins, except in bonus and daily levels, which pay for what is collected.</summary>
    public void ShowMtRewardVFX(int index, GameFieldChipData.TYPE type, float delay)
    {
        game.Counters.AdditionalGoalSpecChipActivationMT(type);
        if (game.Level is { isBonus: false }) ShowCoins(index, game.Ending.MagicTimeActivableReward(type), delay);
        int step = (int)MathF.Round(delay / MagicTimeStep);
        PlaySound(Steps[Math.Min(step, Steps.Length - 1)], delay);
        if (step > 0 && step % 2 == 0) ExecuteInUpdate(() => game.View?.ShowShakeFieldAnimation(step >= Steps.Length), delay);
    }

    /// <summary>Returns the time of the rules at which the last text of a safe appears, or 0.</summary>
    public double GetLastSafeText()
    {
        lock (_safeTextLock) return _safeTextEffects.DefaultIfEmpty().Max();
    }

    /// <summary>Forgets the texts of safes at the end of an attempt.</summary>
    public void Stop()
    {
        lock (_safeTextLock) _safeTextEffects.Clear();
    }

    // Called by the views of obstacles, on the main thread.

    internal void ShowCakeVFX(Vector2 piePartPosition, int index)
    {
        // The cream still splashes after the sweet has gone.
        const float splash = 0.7f;
        ShowPlainVFX(new Vector3(piePartPosition, 0), VFX_TYPE.PIE, 0, splash);
        ExecuteCoroutine(VfxController?.Goals.ShowGoalEffect(piePartPosition, GOAL_TYPE.CAKE, 0, EffectKinds.GetStaticDuration(VFX_TYPE.PIE),
            GameFieldGeometricUtil.GetGoalFlyTimeDuration(index), 1, 1));
    }

    internal void ShowFridgeGoalVFX(Vector2 bottlePosition, float delay, int index) =>
        ExecuteCoroutine(VfxController?.Goals.ShowGoalEffect(bottlePosition, GOAL_TYPE.FRIDGE, 0, delay,
            GameFieldGeometricUtil.GetGoalFlyTimeDuration(index), 1, 0.7f));

    internal void ShowTyrHitVFX(Vector3 duckPosition, float angle) => ExecuteCoroutine(VfxController?.Cells.ShowTyrHitEffect(duckPosition, angle, 0));

    internal void ShowSafeGoalVFX(IReadOnlyList<(Vector2 Position, float Delay)> coinsData)
    {
        if (coinsData.Count == 0) return;
        for (int i = 0; i < coinsData.Count; i++)
        {
            var (position, delay) = coinsData[i];
            ExecuteCoroutine(VfxController?.Goals.ShowGoalEffect(position, GOAL_TYPE.BONUS, 0, delay, CoinFlight, 1, 0.7f));
            Core.GoalsController.CollectSafeCoin(Core, delay, i == LastPicture ? CoinsOfLastPicture : CoinsOfPicture);
            ExecuteCoroutine(VfxController?.Cells.ShowCoinCollectGlow(delay + CoinFlight, CoinGlow));
            Vibrate(Vibration.Short, delay + CoinFlight);
        }
        ExecuteCoroutine(VfxController?.Cells.ShowSafeCollectTextEffect(BookSafeText(coinsData[0].Delay + CoinFlight), 0));
    }

    /// <summary>Shows the texts of several safes one by one. Returns the seconds until this one.</summary>
    float BookSafeText(float earliest)
    {
        lock (_safeTextLock)
        {
            var now = Core.ActualTime;
            _safeTextEffects.RemoveAll(time => time + SafeTextEffectDelay < now);
            var delay = _safeTextEffects.Count == 0 ? earliest : (float)(_safeTextEffects.Max() + SafeTextEffectDelay - now);
            _safeTextEffects.Add(now + delay);
            return delay;
        }
    }

    /// <summary>Lets the coins for a special fly to the goal.</summary>
    void ShowCoins(int index, int reward, float delay)
    {
        ExecuteInUpdate(() => Core.GoalsController.ForceCollectBonus(index, Core, reward, delay));
        ExecuteCoroutine(VfxController?.Cells.ShowCoinCollectGlow(delay + CoinFlight, CoinGlow));
        ExecuteCoroutine(VfxController?.Cells.ShowBonusVFX(GetPosition(index), delay, reward, 0));
        Vibrate(Vibration.Short, delay + CoinFlight);
    }

    void ShowGoalVFX(Vector2 position, GOAL_TYPE type, uint color, float delay, float additionalDuration, float startScale, float endScale)
    {
        if (type == GOAL_TYPE.BONUS)
        {
            PlaySound(AudioClipType.CoinDestruction, delay);
            ExecuteCoroutine(VfxController?.Goals.ShowCoinEffect(position, delay, additionalDuration));
            ExecuteCoroutine(VfxController?.Cells.ShowCoinCollectGlow(delay + additionalDuration, CoinGlow));
            return;
        }
        // A towel starts from its rod.
        if (type == GOAL_TYPE.TOWEL) position += new Vector2(8, 40);
        ExecuteCoroutine(VfxController?.Goals.ShowGoalEffect(position, type, color, delay, additionalDuration, startScale, endScale));
    }
}
