using System.Numerics;
using MessagePack;
using model.config;
using model.content;

namespace model.tutorial;

/// <summary>A hole in the dark screen, with what points at it and what is said about it.</summary>
[Union(0, typeof(GuiHighlight))]
[Union(1, typeof(GeometryHighlight))]
public abstract class StepHighlight
{
    /// <summary>Says the same as the record's kind.</summary>
    [Key(0)] public HighlightType type;

    [Key(1)] public HighlightShape shape;

    /// <summary>Of the hole. If both are 0, the element itself is measured.</summary>
    [Key(2)] public int width;
    [Key(3)] public int height;

    [Key(4)] public Vector3 offset;

    /// <summary>Added to the measures of an element.</summary>
    [Key(5)] public int expand;

    [Key(6)] public PointerConfig? hand;
    [Key(7)] public PointerConfig? arrow;

    /// <summary>Only points at it: the screen stays light.</summary>
    [Key(9)] public bool disableBlackScreen;

    /// <summary>The key of what is said; nothing is if it is empty.</summary>
    [Key(10)] public string bubbleLocaleId = "";

    /// <summary>The view of whoever says it.</summary>
    [Key(11)] public string personage = "";

    [Key(12)] public bool bubbleCenterText;
    [Key(13)] public Vector2 bubbleOffset;

    /// <summary>Speaks and points without waiting for the darkness.</summary>
    [Key(14)] public bool ignoreBlackscreenDelay;

    /// <summary>Seconds before the hole opens.</summary>
    [Key(16)] public float delay;

    /// <summary>Said in a dialogue instead of a bubble.</summary>
    [Key(17)] public BubbleModel? fullPersonageBubble;

    /// <summary>No darkness and no hole; the element can be touched all the same.</summary>
    [Key(18)] public bool disableVisualHighlight;

    /// <summary>How wide the soft edge is, 0 to 2; -1 decides by the size.</summary>
    [Key(19)] public int softMaskIndex = 2;

    /// <summary>Seconds in which the hole fades in.</summary>
    [Key(20)] public float duration = 0.5f;
}

/// <summary>Shows an element of a window or panel.</summary>
[MessagePackObject]
public sealed class GuiHighlight : StepHighlight
{
    /// <summary>The window or panel; its first letter may be a small one.</summary>
    [Key(21)] public string target = "";

    /// <summary>What the window or panel calls the element.</summary>
    [Key(22)] public string element = "";

    /// <summary>The tutorial ends when the element goes.</summary>
    [Key(23)] public bool checkTargetAlive = true;

    /// <summary>It can be touched through the darkness.</summary>
    [Key(24)] public bool interactable = true;

    [Key(25)] public bool enableResetPos;

    /// <summary>Seconds to wait for the window or panel.</summary>
    [Key(26)] public float searchTimeout = 10;
}

/// <summary>Shows a place in the world.</summary>
[MessagePackObject]
public sealed class GeometryHighlight : StepHighlight
{
    [Key(21)] public Vector3 position;

    /// <summary>Something that the scene knows by name, instead of the position.</summary>
    [Key(22)] public string element = "";
}

public enum HighlightType
{
    world = 0,
    gui = 1,
    geometry = 2,
}

public enum HighlightShape
{
    /// <summary>No hole: the element itself is lifted out of the darkness.</summary>
    none = 0,
    rect = 1,
    soft = 2,
}

/// <summary>Reads each highlight as its kind's.</summary>
public sealed class TutorialStepsConvertor() : KindListConverter<StepHighlight, HighlightType>(nameof(StepHighlight.type))
{
    protected override Type? FindType(HighlightType kind) => kind switch
    {
        HighlightType.gui => typeof(GuiHighlight),
        HighlightType.geometry => typeof(GeometryHighlight),
        _ => null,
    };
}
