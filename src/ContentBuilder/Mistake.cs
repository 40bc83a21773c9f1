namespace builder;

/// <summary>A mistake in an authored file, with its place and the expected form.</summary>
public sealed record Mistake(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}

/// <summary>Collects mistakes, so that one run shows all of them. Callable from any thread.</summary>
public sealed class Report
{
    readonly List<Mistake> _mistakes = [];

    public bool IsClean
    {
        get
        {
            lock (_mistakes) return _mistakes.Count == 0;
        }
    }

    public IReadOnlyList<Mistake> Mistakes
    {
        get
        {
            lock (_mistakes)
                return _mistakes.Distinct().OrderBy(static mistake => mistake.File, StringComparer.Ordinal).ThenBy(static mistake => mistake.Line).ToArray();
        }
    }

    public void Add(string file, int line, string text)
    {
        lock (_mistakes) _mistakes.Add(new Mistake(file, line, text));
    }
}
