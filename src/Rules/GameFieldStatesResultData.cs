using System.Text;
using match3.rules.states;

namespace match3.rules;

/// <summary>
/// A fork: one task in progress. It names the next state and the logic time at which that is due, and collects the results of its states.
/// </summary>
public sealed class GameFieldStatesResultData
{
    /// <summary>The core's delays while the fork is in progress. The fork owns the delays that it sets.</summary>
    public GameFieldDelays? delays;

    /// <summary>Serial number; 0 while unused.</summary>
    public int id;

    /// <summary>The state that does the work; null ends the fork.</summary>
    public BaseState? state;

    public double time;

    /// <summary>Whether the current state has run, so that the next turn continues with the following one.</summary>
    public bool started;

    /// <summary>The cells of the player's input; -1 for none. They are equal for a tap or a booster.</summary>
    public int startIndex = -1;
    public int endIndex = -1;

    public BoosterType activatedBooster;

    /// <summary>Whether the input merged two specials.</summary>
    public bool specMerge;

    public readonly CellSet matchResult = new();
    public readonly List<ShapeData> shapeResult = [];
    public readonly Dictionary<int, (ATTACK_RESULT result, uint color)> destroyResult = [];

    // Work for later, each with its delay in seconds after the fork's time.
    public readonly List<(int index, float delay)> delayedAttacks = [];
    public readonly List<(int index, float delay)> triggeredSpecChips = [];
    public readonly List<(int index, float delay)> destroyingSpecChips = [];
    public readonly List<ActivatedRocketData> activatedRockets = [];
    public readonly List<ActivatedRocketData> rocketImpacts = [];
    public readonly List<(int index, float delay)> floatersAttacked = [];
    public readonly List<(int index, float delay)> popcornMachines = [];
    public readonly List<(int index, float delay)> umbrellas = [];

    internal GameFieldStatesResultData() { }

    /// <summary>Whether the input has matched pieces or activated a special.</summary>
    public bool HasMatched => matchResult.Count > 0 || triggeredSpecChips.Count > 0;

    /// <summary>Keeps the cell busy, replacing any other delay.</summary>
    public void SetDelay(int index, float delay, GameFieldDelays.DelayType type) => delays!.SetDelay(this, index, delay, type);

    /// <summary>Keeps the cell busy, unless it already is for longer or by a delay that must not be replaced.</summary>
    public void AddDelay(int index, float delay, GameFieldDelays.DelayType type) => delays!.AddDelay(this, index, delay, type);

    public (bool exists, bool own, float remaining, GameFieldDelays.DelayType type) GetDelay(int index) => delays!.GetDelay(this, index);

    /// <summary>Seconds until the last of the fork's delays ends.</summary>
    public float MaxDelay() => delays!.MaxLocalDelay(this);

    public bool HasAnyDelay() => delays!.HasLocalDelay(this);

    public bool HasDelayType(GameFieldDelays.DelayType type) => delays!.HasLocalDelay(this, type);

    public void ClearDelays() => delays?.ClearDelays(this);

    public bool HasDelayedAttackAt(int index)
    {
        foreach (var attack in delayedAttacks)
            if (attack.index == index)
                return true;
        return false;
    }

    /// <summary>Resets the fork for reuse. Its delays must be cleared first.</summary>
    public void Clear()
    {
        delays = null;
        state = null;
        id = 0;
        specMerge = false;
        startIndex = -1;
        endIndex = -1;
        activatedBooster = BoosterType.NONE;
        started = false;
        time = 0;
        matchResult.Clear();
        shapeResult.Clear();
        destroyResult.Clear();
        delayedAttacks.Clear();
        triggeredSpecChips.Clear();
        destroyingSpecChips.Clear();
        activatedRockets.Clear();
        rocketImpacts.Clear();
        floatersAttacked.Clear();
        popcornMachines.Clear();
        umbrellas.Clear();
    }

    public override string ToString()
    {
        var text = new StringBuilder($"{state?.Name ?? "NULL"} {id} {time:F2}s");
        if (startIndex >= 0) text.Append($", startIndex {startIndex}");
        if (endIndex >= 0) text.Append($", endIndex {endIndex}");
        if (activatedBooster != BoosterType.NONE) text.Append($", activatedBooster {activatedBooster}");
        Append("matchResult", matchResult.AsSpan().ToArray());
        Append("destroyResult", destroyResult);
        Append("delayedAttacks", delayedAttacks);
        Append("triggeredSpecChips", triggeredSpecChips);
        Append("activatedSpecChips", destroyingSpecChips);
        Append("activatedRockets", activatedRockets);
        Append("rocketImpacts", rocketImpacts);
        Append("floatersAttacked", floatersAttacked);
        Append("popcornMachines", popcornMachines);
        Append("umbrellas", umbrellas);
        return text.ToString();

        void Append<T>(string name, IReadOnlyCollection<T> items)
        {
            if (items.Count > 0) text.Append($", {name} [").AppendJoin(' ', items).Append(']');
        }
    }
}
