using System.Numerics;
using match3.model;

namespace match3.rules.states;

public enum PropStage
{
    /// <summary>Waits at its start cell.</summary>
    Init,

    /// <summary>The rocket rises from the board.</summary>
    Launch,

    /// <summary>It looks for a target.</summary>
    Search,

    Fly,

    /// <summary>It has landed or given up.</summary>
    Remove,
}

/// <summary>A flying rocket. Positions are in cells, y grows downwards; times are logic seconds.</summary>
public sealed class Prop
{
    public PropStage Stage;
    public int Id;
    public int StartIndex;
    public double StartTime;

    /// <summary>The pair of specials that created the rocket. It determines the rocket's targets and its landing.</summary>
    public GameFieldChipData.SPEC_LOGIC SpecLogic;

    /// <summary>1 to 3 for the three rockets of a pair; otherwise the orientation of the special that launched it.</summary>
    public uint Orientation;

    public bool DistributeCarpet;
    public double SearchTime;
    public int Target = -1;
    public Vector2 TargetPos;
    public bool TargetIsValuable;

    /// <summary>The goal piece that the rocket follows when it falls.</summary>
    public GameFieldChipData? ChipTarget;

    public Vector2 Position;
    public Vector2 Speed;

    /// <summary>Height above the board: 0 on it, 1 when cruising.</summary>
    public float Z;

    public float SpeedZ;
}
