using System.Runtime.Serialization;
using MessagePack;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace match3.model;

/// <summary>The level that introduces each mechanic, and the texts for it.</summary>
[MessagePackObject]
public sealed class Match3LevelsMechanicsLevels
{
    /// <summary>Number of levels before its introduction at which a mechanic is announced.</summary>
    [Key(0)] public int StartShowProgressOffset { get; set; }

    /// <summary>The last mechanic that is always announced.</summary>
    [Key(1), JsonConverter(typeof(StringEnumConverter))] public LevelData.Mechanics EnableOffsetAfterMechanic { get; set; }

    [Key(2)] public List<Match3MechanicData>? MechanicsData { get; set; }

    /// <summary>The same texts by mechanic.</summary>
    [Key(3), JsonIgnore] public Dictionary<LevelData.Mechanics, Match3MechanicData>? Match3MechanicDictionary { get; set; }

    [Key(4)] public bool IsActive { get; set; }

    /// <summary>By the suffix of the level set, in ascending order. The empty suffix is the default.</summary>
    [Key(10)] public Dictionary<string, List<Match3MechanicOpenLevel>>? OpenLevels { get; set; }

    [OnDeserialized]
    void OnAfterDeserialize(StreamingContext context) =>
        Match3MechanicDictionary = MechanicsData!.ToDictionary(data => data.Mechanic);
}

[MessagePackObject]
public sealed record Match3MechanicOpenLevel(
    [property: Key(0)] int OpenLevel,
    [property: Key(1), JsonConverter(typeof(StringEnumConverter))] LevelData.Mechanics Mechanic);

[MessagePackObject]
public sealed class Match3MechanicData
{
    [Key(0), JsonConverter(typeof(StringEnumConverter))] public LevelData.Mechanics Mechanic { get; set; }

    /// <summary>Key of the mechanic's name.</summary>
    [Key(1)] public string? Localization { get; set; }

    [Key(2)] public string? TutorialLocalization { get; set; }
}
