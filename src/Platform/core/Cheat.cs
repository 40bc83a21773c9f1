namespace core;

/// <summary>A command with which testers change the running game.</summary>
/// <param name="Name">The name to type.</param>
/// <param name="Use">The arguments, and the effect.</param>
/// <param name="Do">Receives the words after the name.</param>
/// <param name="Needs">Minimum number of words.</param>
public sealed record Cheat(string Name, string Use, Func<string[], Task> Do, int Needs = 0)
{
    public Cheat(string name, string use, Action<string[]> act, int needs = 0) : this(name, use, words =>
    {
        act(words);
        return Task.CompletedTask;
    }, needs)
    {
    }

    /// <summary>Creates a command with a number.</summary>
    public static Cheat Counted(string name, string use, Action<int> act) => new(name, use, words => act(ReadNumber(words)));

    static int ReadNumber(string[] words) =>
        words is [var word] && int.TryParse(word, out int number) ? number : throw new FormatException("A single number is required");
}

/// <summary>A feature with commands for testers.</summary>
public interface IHaveCheats
{
    IEnumerable<Cheat> Cheats { get; }
}
