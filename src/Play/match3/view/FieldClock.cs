using engine;
using match3.rules;

namespace match3.view;

/// <summary>
/// The time of the rules, by which pieces fall: whatever the frames do, picture and rules never drift apart. Without rules, as
/// in a replay, the game's own time.
/// </summary>
public sealed class FieldClock
{
    public IGameFieldTimeController? Rules { get; set; }

    /// <summary>The moment of the rules that the board shows now: the picture is a little behind.</summary>
    public double ShownTime => (Rules?.Time() ?? Engine.Current.Clock.Time) - GameFieldViewConfig.FallDelay;
}
