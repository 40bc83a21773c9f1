namespace core;

/// <summary>Something that testers can make happen in the running game.</summary>
/// <param name="Name">What they write.</param>
/// <param name="Use">What they write behind it, and what happens.</param>
/// <param name="Do">Is given the words behind the name.</param>
public sealed record Cheat(string Name, string Use, Func<string[], Task> Do)
{
    public Cheat(string name, string use, Action<string[]> act) : this(name, use, words =>
    {
        act(words);
        return Task.CompletedTask;
    })
    {
    }

    /// <summary>For things that are counted.</summary>
    public static Cheat Counted(string name, string use, Action<int> act) => new(name, use, words => act(ReadNumber(words)));

    static int ReadNumber(string[] words) =>
        words is [var word] && int.TryParse(word, out int number) ? number : throw new FormatException("A number belongs behind it");
}

/// <summary>A feature that testers can hurry along or bring into a certain state.</summary>
public interface IHaveCheats
{
    IEnumerable<Cheat> Cheats { get; }
}
