namespace tests;

/// <summary>Records the events of a test, in order.</summary>
sealed class Diary
{
    readonly List<string> _lines = [];

    public void Add(string line) => _lines.Add(line);

    /// <summary>Returns everything since the last call.</summary>
    public string Take()
    {
        string text = string.Join(", ", _lines);
        _lines.Clear();
        return text;
    }
}
