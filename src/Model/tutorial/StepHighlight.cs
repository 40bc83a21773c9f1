using System.Numerics;
using MessagePack;
using model.config;
using model.content;

namespace model.tutorial;

/// <summary>A hole in the dark screen, with a pointer and a speech bubble.</summary>
[Union(0, typeof(GuiHighlight))]
[Union(1, typeof(GeometryHighlight))]
public abstract class StepHighlight
{
    /// <summary>The same as the record's kind.</summary>
    [Key(0)] public HighlightType type;

    [Key(1)] public HighlightShape shape;

    /// <summary>Size of the hole. If both are 0, it is the size of the element.</summary>
    [Key(2)] public int width;
    [Key(3)] public int height;

    [Key(4)] public Vector3 offset;

    /// <summary>Added to the size of the element.</summary>
    [Key(5)] public int expand;

    [Key(6)] public PointerConfig? hand;
    [Key(7)] public PointerConfig? arrow;

    /// <summary>Whether the screen stays bright.</summary>
    [Key(9)] public bool disableBlackScreen;

    /// <summary>Key of the text; empty for none.</summary>
    [Key(10)] public string bubbleLocaleId = "";

    /// <summary>The view of the speaking character.</summary>
    [Key(11)] public string personage = "";

    [Key(12)] public bool bubbleCenterText;
    [Key(13)] public Vector2 bubbleOffset;

    /// <summary>Whether the pointer and the bubble appear before the screen is dark.</summary>
    [Key(14)] public bool ignoreBlackscreenDelay;

    /// <summary>Seconds before the hole opens.</summary>
    [Key(16)] public float delay;

    /// <summary>Whether the text is shown in a dialogue instead of a bubble.</summary>
    [Key(17)] public BubbleModel? fullPersonageBubble;

    /// <summary>Whether there is neither darkness nor a hole. The element can still be touched.</summary>
    [Key(18)] public bool disableVisualHighlight;

    /// <summary>Width of the soft edge, from 0 to 2; -1 to choose it by the size.</summary>
    [Key(19)] public int softMaskIndex = 2;

    /// <summary>Seconds in which the hole fades in.</summary>
    [Key(20)] public float duration = 0.5f;
}

/// <summary>Highlights an element of a window or panel.</summary>
[MessagePackObject]
public sealed class GuiHighlight : StepHighlight
{
    /// <summary>The window or panel; its first letter may be lower-case.</summary>
    [Key(21)] public string target = "";

    /// <summary>The element's name within the window or panel.</summary>
    [Key(22)] public string element = "";

    /// <summary>Whether the tutorial ends when the element disappears.</summary>
    [Key(23)] public bool checkTargetAlive = true;

    /// <summary>Whether the element can be touched through the dark screen.</summary>
    [Key(24)] public bool interactable = true;

    /// <summary>No longer used.</summary>
    [Key(25)] public bool enableResetPos;

    /// <summary>Maximum number of seconds to wait for the window or panel.</summary>
    [Key(26)] public float searchTimeout = 10;
}

/// <summary>Highlights a place in the town.</summary>
[MessagePackObject]
public sealed class GeometryHighlight : StepHighlight
{
    [Key(21)] public Vector3 position;

    /// <summary>Name of an object in the scene, used instead of the position.</summary>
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
    /// <summary>No hole: the element itself is drawn above the dark screen.</summary>
    none = 0,
    rect = 1,
    soft = 2,
}

/// <summary>Reads each highlight as the type of its kind.</summary>
public sealed class TutorialStepsConvertor() : KindListConverter<StepHighlight, HighlightType>(nameof(StepHighlight.type))
{
    protected override Type? FindType(HighlightType kind) => kind switch
    {
        HighlightType.gui => typeof(GuiHighlight),
        HighlightType.geometry => typeof(GeometryHighlight),
        _ => null,
    };
}
