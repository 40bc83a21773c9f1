using Newtonsoft.Json;

namespace match3.model;

/// <summary>One goal of a level and how much of it the current attempt has reached.</summary>
public sealed class GoalData
{
    public enum GOAL_TYPE
    {
        COLOR = 0,
        BOX = 1,
        TILE = 2,
        PENDANT = 3,
        RUNE = 4,
        FISH = 5,
        COCKTAIL = 6,
        PINATA = 7,
        COFFEE = 8,
        FLOATER = 9,
        COCONUT = 10,
        RUBY = 11,
        CRAB_IN_SUB = 12,
        STATUE = 13,
        FLOWER_BED = 15,
        BALL = 17,
        CAMERA = 18,
        CLOUD = 19,
        ICE_CREAM = 20,
        CAKE = 21,
        HARD_TILE = 22,
        MINIBAR = 23,
        BELL = 24,
        COLOR_BOX = 25,
        PENDANT_BOX = 26,
        BONUS = 27,
        FLOWER_POT = 28,
        CHEST = 29,
        TOWEL = 30,
        FRIDGE = 31,
        GEODE = 32,
        TYR = 33,
        OYSTER = 34,
        MAT = 35,
        MONKEY = 36,
        POPCORN = 37,
        HIDDEN_FIELD = 38,
        CARPET = 39,
        UMBRELLA = 40,
        DONUT = 41,
    }

    public GOAL_TYPE type;
    public int count;

    /// <summary>Colour of the pieces to collect, 0 for none.</summary>
    public uint color;

    int _reached;

    /// <summary>Raised with the amount asked for and the seconds until it shows on the panel.</summary>
    public event Action<int, float>? ReachedChange;

    [JsonIgnore] public int Reached => _reached;

    /// <summary>Coins and coffee are counted without end.</summary>
    [JsonIgnore] public bool IsOpenEnded => type is GOAL_TYPE.BONUS or GOAL_TYPE.COFFEE;

    [JsonIgnore] public bool IsGoalReached => !IsOpenEnded && _reached >= count;

    /// <summary>Advances the goal; its listeners hear of it on the main thread.</summary>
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
