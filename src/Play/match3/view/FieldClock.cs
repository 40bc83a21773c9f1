using engine;
using match3.rules;

namespace match3.view;

/// <summary>
/// The time of the rules, which controls falling pieces, so that the view always matches the rules at any frame rate. Without rules, as in a replay,
/// uses the time of the game.
/// </summary>
public sealed class FieldClock
{
    public IGameFieldTimeController? Rules { get; set; }

    /// <summary>Time of the rules that the board currently shows, which is slightly in the past.</summary>
    public double ShownTime => (Rules?.Time() ?? Engine.Current.Clock.Time) - GameFieldViewConfig.FallDelay;
}
