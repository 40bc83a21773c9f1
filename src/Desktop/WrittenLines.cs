using System.Collections.Concurrent;

namespace desktop;

/// <summary>The lines of a script that somebody writes while the game runs.</summary>
sealed class WrittenLines
{
    /// <summary>What stands on the command line in place of a file.</summary>
    public const string Name = "-";

    const int Patience = 20;

    readonly BlockingCollection<string> _lines = [];

    /// <summary>Reading waits on a thread of its own, so that the game can be ended meanwhile.</summary>
    public WrittenLines() => new Thread(Read) { IsBackground = true, Name = "script" }.Start();

    /// <summary>The input has ended: no more lines will come.</summary>
    public bool HasEnded => _lines.IsCompleted;

    /// <summary>Waits a moment for the next one.</summary>
    public string? Next() => _lines.TryTake(out string? line, Patience) ? line : null;

    void Read()
    {
        while (Console.In.ReadLine() is { } line) _lines.Add(line);
        _lines.CompleteAdding();
    }
}
