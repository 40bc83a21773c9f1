using System.Text;

namespace match3.model;

/// <summary>A cell with its obstacle and overlays. Levels and views use its packed code.</summary>
public sealed partial class GameFieldCellData
{
    public TYPE type;

    /// <summary>Whether new pieces enter the board here.</summary>
    public bool is_generator;

    /// <summary>Remaining hits or slots, depending on the obstacle. A BOX of grade 0 is an invisible wall.</summary>
    public uint grade;

    public uint glassCounter;
    public bool isHardGlass;

    /// <summary>Colour of the obstacle, 0 for none: one slot of a tyr, a bottle of a minibar, or a layer of an umbrella.</summary>
    public uint color;

    /// <summary>The second slot of a tyr or layer of an umbrella; the state of a flower pot.</summary>
    public uint additionalData;

    public bool inCloud;
    public bool inHiddenField;
    public bool hasCarpet;
    public bool exit;

    /// <summary>Index of the flower bed's zone; -1 for none.</summary>
    public int zone = -1;

    /// <summary>Top-left cell of the two-by-two obstacle that covers this cell; -1 for none.</summary>
    public int baseIndex = -1;

    public uint popcornMachineActivationOrderIndex;
    public uint popcornMachineStartBagsCount;
    public uint popcornMachineBagsCount;
    public uint popcornMachineBombsCount;

    public GameFieldCellData(uint data) => SetData(data);

    public bool IsBlocker => type != TYPE.REGULAR || inHiddenField;

    /// <summary>A hidden field does not stop falling pieces.</summary>
    public bool IsBlockingFall => type != TYPE.REGULAR;

    public bool IsPermanentBlocker => type == TYPE.FLOWER_POT || (type == TYPE.BOX && grade == 0);

    public bool Is2By2 => IsTwoByTwo(type);

    public bool CanDamageCell => type switch
    {
        TYPE.REGULAR => glassCounter > 0,
        TYPE.BOX or TYPE.FLOWER_POT => grade > 0,
        TYPE.FLOWER_BED => grade != 1,
        _ => !ObstacleKinds.Of(this).IsUnbreakable,
    };

    public static bool IsTwoByTwo(TYPE type) => ObstacleKinds.Of(type).IsLarge;

    public static TYPE GetType(uint data) => (TYPE)(data & 31);
    public static bool GetGenerator(uint data) => (data >> 5 & 1) != 0;
    public static uint GetGrade(uint data) => data >> 6 & 7;
    public static uint GetGlassCounter(uint data) => data >> 10 & 3;
    public static bool GetHardGlass(uint data) => (data >> 12 & 1) != 0;
    public static uint GetColor(uint data) => data >> 13 & 7;
    public static uint GetAdditionalData(uint data) => data >> 16 & 7;
    public static bool GetExit(uint data) => (data >> 28 & 1) != 0;
    public static bool GetCarpet(uint data) => (data >> 29 & 1) != 0;
    public static bool GetHiddenField(uint data) => (data >> 30 & 1) != 0;
    public static bool GetCloud(uint data) => data >> 31 != 0;

    public void SetData(uint data)
    {
        type = GetType(data);
        is_generator = GetGenerator(data);
        grade = GetGrade(data);
        glassCounter = GetGlassCounter(data);
        isHardGlass = GetHardGlass(data);
        color = GetColor(data);
        additionalData = GetAdditionalData(data);
        exit = GetExit(data);
        hasCarpet = GetCarpet(data);
        inHiddenField = GetHiddenField(data);
        inCloud = GetCloud(data);
    }

    /// <summary>Returns the packed code. Level files store overlays separately, but views need them in the code.</summary>
    public uint GetData(bool allFields)
    {
        var data = (uint)type | Bit(is_generator, 5) | grade << 6 | glassCounter << 10 | Bit(isHardGlass, 12)
            | color << 13 | additionalData << 16;
        return allFields
            ? data | Bit(exit, 28) | Bit(hasCarpet, 29) | Bit(inHiddenField, 30) | Bit(inCloud, 31)
            : data;
    }

    public override string ToString()
    {
        var text = new StringBuilder(type.ToString());
        if (zone >= 0) text.Append($" zone={zone}");
        if (is_generator) text.Append(" generator");
        if (grade > 0) text.Append($" block={grade}");
        if (isHardGlass) text.Append(" hard");
        if (glassCounter > 0) text.Append($" glass={glassCounter}");
        if (color > 0) text.Append($" color={color}");
        if (inCloud) text.Append(" cloud");
        if (baseIndex >= 0) text.Append($" base cell={baseIndex}");
        if (exit) text.Append(" exit");
        if (inHiddenField) text.Append(" hidden field");
        if (hasCarpet) text.Append(" carpet");
        return text.ToString();
    }

    static uint Bit(bool value, int position) => value ? 1u << position : 0;
}
