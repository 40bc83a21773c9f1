/*
 * Builds a log line from an interpolated string; the constructor asks the board whether the level
 * is wanted, and if not, the compiler's generated calls skip every append, so the values in the
 * string are not even evaluated.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace match3.rules;

/// <summary>A line for a board's log, with the time of the step and of the clock.</summary>
[InterpolatedStringHandler]
public ref struct LogText
{
    DefaultInterpolatedStringHandler _text;

    public LogText(int literalLength, int formattedCount, GameFieldLogicCore core, int level, out bool isWanted)
    {
        IsWanted = isWanted = core.WantsLog(level);
        if (!isWanted) return;
        // Two more for the times put in front, as in "1.500L/2.250R ".
        _text = new DefaultInterpolatedStringHandler(literalLength, formattedCount + 2, CultureInfo.InvariantCulture);
        _text.AppendFormatted(core.Time, "F3");
        _text.AppendLiteral("L/");
        _text.AppendFormatted(core.ActualTime, "F3");
        _text.AppendLiteral("R ");
    }

    internal bool IsWanted { get; }

    public void AppendLiteral(string text) => _text.AppendLiteral(text);

    public void AppendFormatted<T>(T value, string? format = null) => _text.AppendFormatted(value, format);

    /// <summary>
    /// Gives the buffer back, so call it once, and only if IsWanted.
    /// </summary>
    internal string ToStringAndClear() => _text.ToStringAndClear();
}
