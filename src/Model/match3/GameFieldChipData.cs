using System.Globalization;
using System.Text;

namespace match3.model;

/// <summary>A piece of the board. Levels, records and views use its packed code.</summary>
public sealed partial class GameFieldChipData
{
    /// <summary>The combined effect of two specials, or the effect of a special on a mechanic.</summary>
    public enum SPEC_LOGIC
    {
        NONE = 0,
        LINE_LINE = 1,
        BOMB_BOMB = 2,
        MULTI_MULTI = 4,
        LINE_BOMB = 5,
        MULTI_LINE = 8,
        MULTI_BOMB = 10,
        MULTI_TYR = 11,
        FLY_MINI = 16,
        FLY_FLY = 18,
        BOMB_FLY = 19,
        LINE_FLY = 20,
        MULTI_FLY = 21,
        RUNE_2x4 = 25,
    }

    public enum ACTIVABLE_STATUS
    {
        IDLE = 0,
        ATTACKED = 1,
        TRIGGERED_MANUALLY = 2,
        TRIGGERED = 3,
        DELAYED = 4,
        DESTROYING = 5,
    }

    public const uint FLOWER_COLOR = 6;

    /// <summary>1 green, 2 red, 3 violet, 4 yellow, 5 blue, 6 pink, 0 none.</summary>
    public uint color;

    public TYPE type;

    /// <summary>For a LINEAR: 0 clears its row, 1 its column.</summary>
    public uint orientation;

    public int chain;
    public bool chainFlip;
    public int grade;

    /// <summary>Whether it counts for a running clan event.</summary>
    public bool tag;

    public uint additionalData;
    public int ice;
    public int amber;

    /// <summary>The effect of a special that was merged with another one.</summary>
    public SPEC_LOGIC specialLogic;

    public uint specialLogicOrientation;

    /// <summary>The colour that a MULTI clears, because it was swapped with a piece of that colour.</summary>
    public uint specialColor;

    /// <summary>The cell from which a special was swapped; -1 for none.</summary>
    public int specSwappedFrom = -1;

    /// <summary>The piece that replaces this one when it is gone.</summary>
    public GameFieldChipData? generateChip;

    public ACTIVABLE_STATUS activableStatus;

    /// <summary>The targets of a special, by cell.</summary>
    public readonly List<Dictionary<int, (int initialIndex, float attackDelay, float totalDelay)>> destroyAreas = [];

    /// <summary>The set that determines the contents of a pinata.</summary>
    public uint pinataSet;

    /// <summary>Logic time at which the piece began to fall. The times of its steps are relative to it.</summary>
    public double fallStartTime;

    /// <summary>Number of rows that the piece will fall after its current step.</summary>
    public int fallPrediction;

    /// <summary>The current step of a falling piece.</summary>
    public GameFieldFall.Step? fallStep;

    /// <summary>Logic time at which the piece arrived, or will arrive, in its cell.</summary>
    public double lastMovedTime;

    public GameFieldChipData(TYPE type) => this.type = type;

    public GameFieldChipData(uint data)
    {
        SetData(data);
        if (grade == 0 && HasImplicitGrade(type)) grade = 1;
    }

    public bool Activable => IsActivable(type);
    public bool Idle => activableStatus == ACTIVABLE_STATUS.IDLE;
    public bool Attacked => activableStatus == ACTIVABLE_STATUS.ATTACKED;
    public bool Triggered => activableStatus is ACTIVABLE_STATUS.TRIGGERED or ACTIVABLE_STATUS.TRIGGERED_MANUALLY;
    public bool Delayed => activableStatus == ACTIVABLE_STATUS.DELAYED;
    public bool Destroying => activableStatus == ACTIVABLE_STATUS.DESTROYING;

    public bool IsFalling => fallStep.HasValue;
    public bool Fallable => chain == 0 && amber == 0 && type != TYPE.FLOATER;
    public bool CanFallNow => Fallable && Idle;

    public bool CanMatch => color != 0 && type == TYPE.COLOR && amber == 0 && Idle && !IsFalling;

    /// <summary>Whether the player may swap the piece.</summary>
    public bool CanMove => !HasProtects && type != TYPE.FLOATER && Idle && !IsFalling;

    public bool HasProtects => (chain | ice | amber) != 0;
    public int ProtectsGrade => chain + ice + amber;
    public int ChipGrade => Activable || type == TYPE.OYSTER ? 1 : grade;
    public int TotalGrade => ChipGrade + ProtectsGrade;

    /// <summary>Whether a hit has an effect. A protected piece loses its protection first.</summary>
    public bool CanDamage => HasProtects || CanDamageChip;

    public bool CanDamageChip => type switch
    {
        TYPE.OYSTER when grade == 2 => false,
        TYPE.MK when additionalData != 0 => false,
        _ => (Idle || Attacked) && !PieceKinds.Of(type).IsUnbreakable,
    };

    public bool PassThroughAttack => PieceKinds.Of(type).LetsHitsThrough;

    public bool CanAttackActivable => Activable && !HasProtects && (Idle || Attacked);
    public bool CanActivate => Activable && !HasProtects && Idle && !IsFalling;

    public static bool IsActivable(TYPE type) => type is TYPE.BOMB or TYPE.LINEAR or TYPE.MULTI or TYPE.FLY;

    public static uint GetColor(uint data) => data & 31;
    public static TYPE GetType(uint data) => (TYPE)(data >> 5 & 31);
    public static uint GetOrientation(uint data) => data >> 10 & 3;
    public static int GetChain(uint data) => (int)(data >> 12 & 3);
    public static bool GetChainFlip(uint data) => (data >> 14 & 1) != 0;
    public static int GetGrade(uint data) => (int)(data >> 15 & 31);
    public static bool GetTag(uint data) => (data >> 20 & 1) != 0;
    public static uint GetAdditionalData(uint data) => data >> 21 & 3;
    public static int GetIce(uint data) => (int)(data >> 23 & 7);
    public static int GetAmber(uint data) => (int)(data >> 27 & 7);

    public void SetData(uint data)
    {
        color = GetColor(data);
        type = GetType(data);
        orientation = GetOrientation(data);
        chain = GetChain(data);
        chainFlip = GetChainFlip(data);
        grade = GetGrade(data);
        tag = GetTag(data);
        additionalData = GetAdditionalData(data);
        ice = GetIce(data);
        amber = GetAmber(data);
    }

    public uint GetData() => color | (uint)type << 5 | orientation << 10 | (uint)chain << 12 | (chainFlip ? 1u << 14 : 0)
        | (uint)grade << 15 | (tag ? 1u << 20 : 0) | additionalData << 21 | (uint)ice << 23 | (uint)amber << 27;

    /// <summary>Returns the code for level files, which do not store the grade that every such piece has.</summary>
    public uint GetOriginData() => grade == 1 && HasImplicitGrade(type) ? GetData() & ~(1u << 15) : GetData();

    /// <summary>Creates a resting copy for trying out another position on the board.</summary>
    public GameFieldChipData Clone()
    {
        var copy = (GameFieldChipData)MemberwiseClone();
        copy.generateChip = null;
        copy.fallStep = null;
        return copy;
    }

    public override string ToString()
    {
        var text = new StringBuilder(type.ToString());
        if (type == TYPE.LINEAR) text.Append($" or={orientation}");
        if (color != 0) text.Append($" color={color}");
        if (grade >= 1) text.Append($" grade={grade}");
        if (chain >= 1) text.Append($" chain={chain}");
        if (amber >= 1) text.Append($" amber={amber}");
        if (ice >= 1) text.Append($" ice={ice}");
        if (additionalData != 0) text.Append($" ad={additionalData}");
        if (!Idle) text.Append($" status={activableStatus}");
        if (specialLogic != SPEC_LOGIC.NONE) text.Append($" specLogic={specialLogic}");
        if (specialLogicOrientation != 0) text.Append($" specOr={specialLogicOrientation}");
        if (specialColor != 0) text.Append($" specCol={specialColor}");
        if (specSwappedFrom >= 0) text.Append($" swappedFrom={specSwappedFrom}");
        if (generateChip != null) text.Append($" genChip={generateChip.type}");
        if (lastMovedTime > 0) text.Append(CultureInfo.InvariantCulture, $" lastMoved={lastMovedTime:F2}");
        return text.ToString();
    }

    static bool HasImplicitGrade(TYPE type) => type is TYPE.COLOR or TYPE.BOMB or TYPE.LINEAR or TYPE.MULTI
        or TYPE.COCKTAIL or TYPE.FLY or TYPE.BONUS or TYPE.KEY;
}
