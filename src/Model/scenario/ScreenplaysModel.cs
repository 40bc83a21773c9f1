using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.scenario;

/// <summary>Stories that take place outside the town.</summary>
[MessagePackObject]
public sealed class ScreenplaysModel
{
    [Key(0)] public List<ScreenplayItemModel> Screenplays = [];

    public bool HasScreenplay(string id) => GetScreenplay(id) != null;

    public ScreenplayItemModel? GetScreenplay(string id) => Screenplays.Find(screenplay => screenplay.id == id);
}

[MessagePackObject]
public sealed class ScreenplayItemModel
{
    [Key(0)] public string id = "";

    [Key(1), JsonConverter(typeof(ScreenplayStepsConverter))]
    public List<ScreenplayStepModel> steps = [];

    /// <summary>The view of the place where it begins.</summary>
    [Key(2)] public string initLocationBack = "";

    /// <summary>The view of the place where its characters are afterwards.</summary>
    [Key(3)] public string targetLocationBack = "";

    /// <summary>Returns the place of the characters after this part of the story.</summary>
    public string FindPlace(StoryPlace seen) =>
        steps.Take(seen.Step).OfType<ChangeLocationScreenplayStep>().LastOrDefault()?.locationBack ?? initLocationBack;
}

[Union(0, typeof(DialogScreenplayStep))]
[Union(1, typeof(ChangeLocationScreenplayStep))]
public abstract class ScreenplayStepModel
{
    /// <summary>The same as the record's kind; identifies it in JSON.</summary>
    [Key(0)] public ScreenplayItemStepType type;
}

[MessagePackObject]
public sealed class DialogScreenplayStep : ScreenplayStepModel
{
    [Key(5)] public string dialogId = "";
}

/// <summary>A black screen, after which the story continues in another place.</summary>
[MessagePackObject]
public sealed class ChangeLocationScreenplayStep : ScreenplayStepModel
{
    /// <summary>Seconds of darkness.</summary>
    [Key(5)] public float duration;

    /// <summary>Key of a text on the black screen; empty for none.</summary>
    [Key(6)] public string locale = "";

    [Key(7)] public string locationBack = "";
}

public enum ScreenplayItemStepType : short
{
    dialog = 0,
    changeLocation = 1,
}

/// <summary>Reads each step as the type of its kind.</summary>
public sealed class ScreenplayStepsConverter() : KindListConverter<ScreenplayStepModel, ScreenplayItemStepType>(nameof(ScreenplayStepModel.type))
{
    protected override Type? FindType(ScreenplayItemStepType kind) => kind switch
    {
        ScreenplayItemStepType.dialog => typeof(DialogScreenplayStep),
        ScreenplayItemStepType.changeLocation => typeof(ChangeLocationScreenplayStep),
        _ => null,
    };
}
