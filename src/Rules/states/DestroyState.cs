/*
 * Works through everything a fork has collected, in a fixed order: booster, matches, specials,
 * rockets, attacked cells, popcorn machines and umbrellas. New specials are placed last, so the
 * damage dealt directly in this run does not hit them. The work lists are copied into reusable
 * buffers and emptied up front, while the matches and shapes stay in the fork until the end
 * because later steps still read them.
 */
using match3.model;
using match3.rules.destroyers;
using match3.rules.mechanics;

namespace match3.rules.states;

/// <summary>Applies the results of a fork as damage, and places the specials that its matches create.</summary>
public sealed class DestroyState(GameFieldLogicCore controller) : BaseState(controller, global: false)
{
    /// <summary>The cells of a shape stay busy while their pieces fly together into the special.</summary>
    const float ShapeDelay = 0.233f;

    /// <summary>
    /// These buffers are refilled on each run and have no meaning between runs.
    /// </summary>
    readonly List<int> _attacked = [];
    readonly List<int> _triggered = [];
    readonly List<int> _destroying = [];
    readonly List<int> _popcornMachines = [];
    readonly List<int> _umbrellas = [];
    readonly List<(int index, float delay)> _carpet = [];

    public override string Name => "DESTROY";

    protected override void RunState()
    {
        var fork = results!;
        // The lists are emptied first, because anything that destroyers add to them is for later forks.
        Take(fork.delayedAttacks, _attacked);
        Take(fork.triggeredSpecChips, _triggered);
        Take(fork.destroyingSpecChips, _destroying);
        Take(fork.popcornMachines, _popcornMachines);
        Take(fork.umbrellas, _umbrellas);

        ApplyBooster();
        DestroyMatches();

        foreach (var index in _destroying)
            SpecialDestroyer.Destroy(controller, index, GameFieldChipData.ACTIVABLE_STATUS.DESTROYING);
        foreach (var index in _triggered)
            SpecialDestroyer.Destroy(controller, index, GameFieldChipData.ACTIVABLE_STATUS.TRIGGERED);
        // This list is walked directly instead of through a buffer, so landing a rocket must not
        // add to it: changing a list during foreach throws.
        foreach (var rocket in fork.rocketImpacts) LandRocket(rocket);
        fork.rocketImpacts.Clear();
        foreach (var index in _attacked)
            SpecialDestroyer.Destroy(controller, index, GameFieldChipData.ACTIVABLE_STATUS.ATTACKED);
        foreach (var index in _popcornMachines) PopcornMachineDestroyer.Destroy(controller, index);
        foreach (var index in _umbrellas) UmbrellaDestroyer.Destroy(controller, index);
        // Waiting pendants must not take the place of a new special. They try again later.
        if (fork.shapeResult.Count == 0) controller.PendantBoxes.PlaceWaiting();

        // A shape with a negative createIndex gets no special.
        foreach (var shape in fork.shapeResult)
            if (shape.createIndex >= 0)
                CreateSpecial(shape);
        fork.matchResult.Clear();
        fork.shapeResult.Clear();
    }

    /// <summary>
    /// Keeps only the indexes; the delays stored with them are not passed on.
    /// </summary>
    static void Take(List<(int index, float delay)> work, List<int> indexes)
    {
        indexes.Clear();
        foreach (var (index, _) in work) indexes.Add(index);
        work.Clear();
    }

    void ApplyBooster()
    {
        var fork = results!;
        if (fork.activatedBooster == BoosterType.BOOSTER_1) BaseDestroyer.Destroy(controller, fork.startIndex, 0, ATTACK_TYPE.SINGLE);
        else if (fork.activatedBooster == BoosterType.BOOSTER_2) CrossDestroyer.Destroy(controller, fork.startIndex, big: false);
        // Cleared so that the booster is applied once, even if the same fork reaches this state
        // again.
        fork.activatedBooster = BoosterType.NONE;
    }

    void DestroyMatches()
    {
        var matches = results!.matchResult;
        // The carpet step below reads the first entry, so it needs at least one match.
        if (matches.Count == 0) return;

        if (controller.HasCarpetMechanic)
        {
            _carpet.Clear();
            foreach (var index in matches) _carpet.Add((index, 0));
            // Runs before the matches are damaged and uses the first matched cell as the source.
            Carpets.DistributeCarpet(controller, _carpet, _carpet[0].index, ATTACK_TYPE.MATCH);
        }
        foreach (var index in matches) BaseDestroyer.Destroy(controller, index, 0, ATTACK_TYPE.MATCH);
    }

    void LandRocket(ActivatedRocketData rocket)
    {
        // The carpet is spread before the impact, with the rocket's own delay.
        if (rocket.distributeCarpet)
            Carpets.DistributeCarpet(controller, [(rocket.index, rocket.delay)], rocket.index, ATTACK_TYPE.JUST_ATTACK);

        // A rocket made by merging with a bomb or a line piece sets off that effect where it
        // lands; any other hits just its cell.
        switch (rocket.specLogic)
        {
            case GameFieldChipData.SPEC_LOGIC.BOMB_FLY:
                BombDestroyer.Destroy(controller, GameFieldChipData.TYPE.BOMB, GameFieldChipData.SPEC_LOGIC.NONE, rocket.index, rocket.delay, final: false);
                break;
            case GameFieldChipData.SPEC_LOGIC.LINE_FLY:
                LinearDestroyer.Destroy(controller, rocket.index, rocket.orientation, rocket.delay, activated: false, isRandom: false);
                break;
            default:
                BaseDestroyer.Destroy(controller, rocket.index, rocket.delay, ATTACK_TYPE.SINGLE);
                break;
        }
    }

    void CreateSpecial(ShapeData shape)
    {
        var sources = new List<int>(shape.indexes.Length);
        foreach (var index in shape.indexes)
        {
            // Damage has already been applied, so a piece that still has protection stays where it
            // is and does not fly into the special. An empty cell counts as a source. With one
            // protected piece in a shape of four, three cells are sources, yet all four are kept
            // busy.
            if (controller.Chips[index] is not { HasProtects: true }) sources.Add(index);
            results!.AddDelay(index, ShapeDelay, GameFieldDelays.DelayType.REGULAR);
        }

        var special = new GameFieldChipData(shape.GetChipType()) { orientation = shape.GetOrientation() };
        // Comes after the loop above, which must see the cells before the special occupies one of
        // them.
        controller.AddChip(shape.createIndex, special, GameFieldConfig.CREATE_SPEC_CHIP_TIME);
        controller.Effects?.Specials.ShowCreateSpecChipVFX(sources, shape.createIndex, shape.color, special.type);
    }
}
