using System.Globalization;
using System.Text;

namespace match3.model;

/// <summary>One effect of a move.</summary>
public sealed class PossibleMoveData(PossibleMoveData.MoveType type, int from, int to, uint color, IReadOnlyList<int>? match,
    GameFieldChipData.TYPE specType, GameFieldChipData.TYPE specType2)
{
    public enum MoveType
    {
        Match = 0,

        /// <summary>A match that creates a special.</summary>
        Create = 1,

        Activate = 2,

        /// <summary>Two specials swapped into one another.</summary>
        Merge = 3,
    }

    public MoveType Type { get; } = type;
    public int From { get; } = from;

    /// <summary>Equal to <see cref="From"/> for a tap.</summary>
    public int To { get; } = to;

    /// <summary>Colour of the match, or the colour that a swapped MULTI clears.</summary>
    public uint Color { get; } = color;

    public IReadOnlyList<int> Match { get; } = match ?? [];

    /// <summary>The special that is created or activated.</summary>
    public GameFieldChipData.TYPE SpecType { get; } = specType;
    public GameFieldChipData.TYPE SpecType2 { get; } = specType2;

    public float Damage { get; set; }

    static string TypeString(MoveType type)
    {
        var color = type switch
        {
            MoveType.Match => "blue",
            MoveType.Create => "green",
            MoveType.Activate => "red",
            _ => "purple",
        };
        return $"<color={color}>{type}</color>";
    }

    public override string ToString()
    {
        var text = new StringBuilder(TypeString(Type));
        text.Append(CultureInfo.InvariantCulture, $" <color=red>{Damage:F1}</color> {From}");
        if (To != From) text.Append($"=>{To}");
        if (Color != 0) text.Append($"  col={Color}");
        if (Match.Count > 0) text.Append("  match=[").AppendJoin(' ', Match).Append(']');
        if (SpecType != GameFieldChipData.TYPE.COLOR) text.Append($" {SpecType}");
        if (SpecType2 != GameFieldChipData.TYPE.COLOR) text.Append($"=>{SpecType2}");
        return text.ToString();
    }
}

/// <summary>A possible move: a pair of touched cells with all its effects.</summary>
public sealed class PossibleMoveResult
{
    public List<PossibleMoveData> Parts { get; } = [];

    /// <summary>Value of the specials that the move activates.</summary>
    public float ChainDamage { get; set; }

    /// <summary>Value of the specials that the move creates.</summary>
    public float SpecValue { get; set; }

    public float Value
    {
        get
        {
            var value = ChainDamage + SpecValue;
            foreach (var part in Parts) value += part.Damage;
            return value;
        }
    }

    public int From => Parts.Count > 0 ? Parts[0].From : -1;
    public int To => Parts.Count > 0 ? Parts[0].To : -1;

    public override string ToString()
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"<b><color=white>{Value:F1}</color>");
        if (ChainDamage > 0) text.Append(CultureInfo.InvariantCulture, $"<color=brown>  chain {ChainDamage:F1}</color>");
        if (SpecValue > 0) text.Append(CultureInfo.InvariantCulture, $"<color=purple>  create {SpecValue:F1}</color>");
        return text.Append("</b>   (").AppendJoin(")   (", Parts).Append(')').ToString();
    }
}
