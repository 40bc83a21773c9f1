using Newtonsoft.Json;

namespace match3.model;

/// <summary>One goal of a level, with the progress of the current attempt.</summary>
public sealed partial class GoalData
{
    public GOAL_TYPE type;
    public int count;

    /// <summary>Colour of the pieces to collect, 0 for none.</summary>
    public uint color;

    int _reached;

    /// <summary>Raised with the amount that was added, and the seconds until the panel shows it.</summary>
    public event Action<int, float>? ReachedChange;

    [JsonIgnore] public int Reached => _reached;

    /// <summary>Coins and coffee are counted without a limit.</summary>
    [JsonIgnore] public bool IsOpenEnded => type is GOAL_TYPE.BONUS or GOAL_TYPE.COFFEE;

    [JsonIgnore] public bool IsGoalReached => !IsOpenEnded && _reached >= count;

    /// <summary>Adds to the goal's progress. Listeners are called on the main thread.</summary>
    public void Reach(int value, float delay, IMainThreadQueue? mainThread)
    {
        if (_reached >= count) return;

        _reached = value >= count - _reached ? count : _reached + value;
        if (ReachedChange == null) return;
        if (mainThread == null) ReachedChange(value, delay);
        else mainThread.ExecuteInUpdate(() => ReachedChange?.Invoke(value, delay));
    }

    public void Reset() => _reached = 0;

    public override string ToString() => IsOpenEnded ? $"{type} {_reached}" : $"{type} {_reached}/{count} col {color}";
}
