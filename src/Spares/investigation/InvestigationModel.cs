using System.Numerics;
using model.content;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace spares.investigation;

/// <summary>A picture in which the player has to find things out.</summary>
public sealed class InvestigationModel
{
    public string Id = "";
    public string BackgroundId = "";

    /// <summary>The dialogue that follows when the investigation is complete.</summary>
    public string CompletionDialogId = "";

    public List<AreaOfInterest> AreasOfInterest = [];

    /// <summary>Pictures that are shown when everything is known.</summary>
    public List<Snapshot> AfterCompletionSnapshots = [];

    /// <summary>Reward for finishing without a wrong answer.</summary>
    public MoneyRewardItem? PerfectCompletionReward;
}

/// <summary>An interesting part of the picture.</summary>
public sealed class AreaOfInterest
{
    public string ImageId = "";
    public Vector2 Position;
    public List<Slot> Slots = [];
}

/// <summary>A question with its answers.</summary>
public sealed class Slot
{
    public string StartDialogId = "";
    public Phrase? Phrase;
    public int RightAnswerIndex;

    /// <summary>The key of the question.</summary>
    public string LocalizationKey = "";

    /// <summary>Offset from the bubble with the answers to the one with the question.</summary>
    public Vector2 BubbleOffset;

    [JsonConverter(typeof(StringEnumConverter))]
    public SlotBubblePos BubbleTailPos = SlotBubblePos.Bottom;

    public List<SlotAnswer> Answers = [];

    /// <summary>By the number of wrong answers before the right one.</summary>
    public List<MoneyRewardItem> AttemptRewards = [];
}

/// <summary>The side of a bubble that has its tail.</summary>
public enum SlotBubblePos
{
    Left = 0,
    Top = 1,
    Right = 2,
    Bottom = 3,
}

public sealed class SlotAnswer
{
    public string IconId = "";
    public Phrase? Phrase;
}

/// <summary>A picture in its place.</summary>
public sealed class Snapshot
{
    public string ImageId = "";
    public Vector2 Position;
}

/// <summary>A phrase, and the side of its speaker.</summary>
public sealed class Phrase
{
    public string Id = "";
    public Position Side;

    public enum Position
    {
        Left = 0,
        Right = 1,
    }
}
