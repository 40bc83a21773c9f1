namespace engine.animation;

/// <summary>
/// A line of a text that is structured by indentation, as in skeletons and clips. Words that contain spaces are quoted; two slashes begin a comment.
/// </summary>
sealed class ScriptLine(int number, int indent, string[] words)
{
    public int Number { get; } = number;
    public string[] Words { get; } = words;

    /// <summary>The lines that are indented below it.</summary>
    public List<ScriptLine> Below { get; } = [];

    public static List<ScriptLine> Parse(string text)
    {
        var top = new ScriptLine(0, -1, []);
        var above = new Stack<ScriptLine>([top]);
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] words = SplitWords(line);
            if (words.Length == 0) continue;
            int indent = line.TakeWhile(char.IsWhiteSpace).Sum(static blank => blank == '\t' ? 4 : 1);
            while (above.Peek().Indent >= indent) above.Pop();
            var entry = new ScriptLine(number, indent, words);
            above.Peek().Below.Add(entry);
            above.Push(entry);
        }
        return top.Below;
    }

    int Indent => indent;

    static string[] SplitWords(string line)
    {
        var words = new List<string>();
        int i = 0;
        while (i < line.Length)
        {
            if (char.IsWhiteSpace(line[i]))
            {
                i++;
                continue;
            }
            if (line.AsSpan(i).StartsWith("//")) break;
            int start = i;
            bool isQuoted = line[i] == '"';
            if (isQuoted) start = ++i;
            while (i < line.Length && (isQuoted ? line[i] != '"' : !char.IsWhiteSpace(line[i]))) i++;
            words.Add(line[start..i]);
            if (isQuoted) i++;
        }
        return [.. words];
    }
}
