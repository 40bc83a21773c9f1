using System.Collections.Concurrent;

namespace desktop;

/// <summary>Lines of a script that are typed while the game runs.</summary>
sealed class WrittenLines
{
    /// <summary>Replaces the file name on the command line.</summary>
    public const string Name = "-";

    const int Patience = 20;

    readonly BlockingCollection<string> _lines = [];

    /// <summary>Reads on a separate thread, so that the game can end in the meantime.</summary>
    public WrittenLines() => new Thread(Read) { IsBackground = true, Name = "script" }.Start();

    /// <summary>Whether the input has ended and no more lines will come.</summary>
    public bool HasEnded => _lines.IsCompleted;

    /// <summary>Waits briefly for the next line.</summary>
    public string? Next() => _lines.TryTake(out string? line, Patience) ? line : null;

    void Read()
    {
        while (Console.In.ReadLine() is { } line) _lines.Add(line);
        _lines.CompleteAdding();
    }
}
