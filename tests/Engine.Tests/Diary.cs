namespace tests;

/// <summary>What happened in a test, in its order.</summary>
sealed class Diary
{
    readonly List<string> _lines = [];

    public void Add(string line) => _lines.Add(line);

    /// <summary>Everything since the last call.</summary>
    public string Take()
    {
        string text = string.Join(", ", _lines);
        _lines.Clear();
        return text;
    }
}
