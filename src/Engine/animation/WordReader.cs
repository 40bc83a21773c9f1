using System.Numerics;

namespace engine.animation;

/// <summary>Reads the words after the name of a part, as in "at 10,20 angle 5 scale 1.2".</summary>
sealed class WordReader(ScriptLine line, int first, Action<int, string> report)
{
    int _next = first;

    /// <summary>Takes the next word, unless it is the name of a setting.</summary>
    public string? TakeName(params ReadOnlySpan<string> settings) =>
        _next < line.Words.Length && !settings.Contains(line.Words[_next]) ? line.Words[_next++] : null;

    /// <summary>Reads settings and their values until the end of the line.</summary>
    public Dictionary<string, Vector4> TakeSettings(params ReadOnlySpan<string> known)
    {
        var settings = new Dictionary<string, Vector4>();
        for (; _next < line.Words.Length; _next += 2)
        {
            string name = line.Words[_next];
            if (!known.Contains(name)) report(line.Number, $"'{name}' means nothing here; expected {string.Join(", ", known!)}");
            else if (_next + 1 == line.Words.Length || !ClipReader.TryParseValue(line.Words[_next + 1].Replace('x', ','), out var value))
                report(line.Number, $"'{name}' needs a value such as {(name == "color" ? "#ff8800" : name is "at" or "size" ? "10,20" : "1.2")}");
            else settings[name] = value;
        }
        return settings;
    }
}
