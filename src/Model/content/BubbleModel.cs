using System.Numerics;
using MessagePack;
using model.tutorial;
using Newtonsoft.Json;

namespace model.content;

/// <summary>Something that a character says, in a bubble or a dialogue.</summary>
[MessagePackObject]
public sealed class BubbleModel
{
    [Key(0)] public string QuestId = "";
    [Key(1)] public string PersonageId = "";
    [Key(2)] public string EmotionId = "";
    [Key(3)] public BubbleType BubbleType;
    [Key(4)] public Vector2 Position;

    /// <summary>Key of the text. Bubbles with the same text count as the same.</summary>
    [Key(5)] public string LocaleId = "";

    [Key(6)] public bool ToLeft;

    /// <summary>The completed level after which it is said; -1 for none.</summary>
    [Key(7)] public int Level = -1;

    /// <summary>A dialogue that replaces the one made from the text.</summary>
    [Key(8)] public DialogBranch? FullSizeDialog;

    [Key(9)] public string Id = "";

    /// <summary>Whether another bubble may interrupt this one.</summary>
    [Key(10)] public bool Interruptible = true;

    /// <summary>An arrow points to this element of the panel.</summary>
    [Key(11)] public PointerConfig? Arrow;
    [Key(12)] public string ArrowTarget = "";
    [Key(13)] public string ArrowElement = "";

    /// <summary>Whether the feature that owns it shows it.</summary>
    [Key(14)] public bool Force;

    /// <summary>Its name in statistics; if empty, its text is used.</summary>
    [Key(15)] public string StataKey = "";

    /// <summary>Server time at which it was last shown.</summary>
    [Key(16)] public long ShownTime;

    DialogBranch? _dialog;

    [IgnoreMember, JsonIgnore] public string PrefabName => $"{PersonageId}_{EmotionId}";

    [IgnoreMember, JsonIgnore]
    public DialogBranch Dialog => FullSizeDialog ?? (_dialog ??= new DialogBranch(LocaleId, PrefabName + "_full", ToLeft));

    public override string ToString() =>
        $"Id: {Id}; QuestId: {QuestId}; PersonageId: {PersonageId}; EmotionId: {EmotionId}; BubbleType: {BubbleType}; " +
        $"Position: {Position}; LocaleId: {LocaleId}; ToLeft: {ToLeft}; Level: {Level}; FullSizeDialog: {FullSizeDialog}; " +
        $"Interruptible: {Interruptible}";
}

public enum BubbleType
{
    Bubble = 0,
    Dialog = 1,
}
