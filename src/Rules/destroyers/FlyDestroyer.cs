/*
 * Launches rockets and sets off the small explosion where they start. Destroy only records the
 * rockets in core.Results.activatedRockets, with their delay and whether they carry carpet; their
 * flight is not handled here. The explosion reuses BombDestroyer.AddArea for its timing and
 * BaseDestroyer.DestroyArea for its hits.
 */
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

/// <summary>Activates a rocket piece: a small explosion at its cell, and one or three rockets that look for targets.</summary>
public static class FlyDestroyer
{
    public static readonly (int x, int y)[] MiniExplosion = [(0, 0)];
    public static readonly (int x, int y)[] MiniExplosionShake = [(-1, 0), (1, 0), (0, -1), (0, 1)];
    /// <summary>
    /// The centre has to stay first, since DestroyArea does not sort by delay for FLY. It is hit at
    /// 0.1 and its four neighbours at 0.15.
    /// </summary>
    public static readonly (int x, int y)[] NormalExplosion = [(0, 0), (-1, 0), (1, 0), (0, -1), (0, 1)];
    public static readonly (int x, int y)[] NormalExplosionShake = [(0, 2), (1, 1), (2, 0), (1, -1), (0, -2), (-1, -1), (-2, 0), (-1, 1)];

    const float PairLaunchDelay = 0.15f;
    const float ExplosionDelay = 0.1f;
    const float ExplosionTransitDelay = 0.05f;

    public static void Destroy(GameFieldLogicCore core, int index, SPEC_LOGIC specLogic, uint specOrientation)
    {
        // Read before the explosion, which may change the cell; both the rockets and the explosion
        // use this value.
        var onCarpet = core.Cells[index]!.hasCarpet;
        var delay = specLogic is SPEC_LOGIC.NONE or SPEC_LOGIC.FLY_MINI ? 0 : PairLaunchDelay;
        // Three rockets get orientations 1, 2 and 3 and start one interval apart, the first at
        // 0.15; specOrientation is used only for a single rocket.
        if (specLogic == SPEC_LOGIC.FLY_FLY)
            for (int i = 0; i < 3; i++)
                Launch((uint)i + 1, delay + core.Match3Config.Propeller.StartTrippleInterval * i);
        else Launch(specOrientation, delay);

        var mini = specLogic == SPEC_LOGIC.FLY_MINI;
        var destroyList = new List<(int, float)>();
        var shakeList = new List<(int, float)>();
        BombDestroyer.AddArea(core, index, mini ? MiniExplosion : NormalExplosion, ExplosionDelay, ExplosionTransitDelay, destroyList);
        BombDestroyer.AddArea(core, index, mini ? MiniExplosionShake : NormalExplosionShake, ExplosionDelay, ExplosionTransitDelay, shakeList);
        if (onCarpet) Carpets.DistributeCarpet(core, destroyList, index, ATTACK_TYPE.FLY);
        BaseDestroyer.DestroyArea(core, index, ATTACK_TYPE.FLY, destroyList, shakeList);
        core.Effects?.Specials.ShowFlyDestroyVFX(index, specLogic);

        void Launch(uint orientation, float launchDelay) => core.Results!.activatedRockets.Add(new ActivatedRocketData
        {
            index = index,
            orientation = orientation,
            delay = launchDelay,
            specLogic = specLogic,
            distributeCarpet = onCarpet,
        });
    }
}
