using MessagePack;
using Newtonsoft.Json;
using match3.model;

namespace model.config;

/// <summary>
/// The configuration of the whole game, a record for each feature, and its clocks. The one made last is the one that
/// every record sees.
/// </summary>
[MessagePackObject]
public sealed class SystemModel : BaseModel
{
    public SystemModel() => systemModel = this;

    [Key(1)] public Match3Levels Match3Levels { get; set => field = value ?? new(); } = new();
    [Key(51)] public Match3LevelsMechanicsLevels Match3LevelsMechanicsLevels { get; set => field = value ?? new(); } = new();

    /// <summary>The device's own clock, in Unix milliseconds.</summary>
    [IgnoreMember, JsonIgnore] public long LocalTime;

    /// <summary>The synchronised clock by which all timers run, in Unix milliseconds.</summary>
    [IgnoreMember, JsonIgnore] public long ServerTime;

    /// <summary><see cref="ServerTime"/> moved to the player's time zone.</summary>
    [IgnoreMember, JsonIgnore] public long ServerLocalTime;
}
