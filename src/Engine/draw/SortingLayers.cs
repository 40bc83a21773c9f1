namespace engine.draw;

/// <summary>The named layers of the picture, the rearmost first.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    static readonly string[] Names = ["Background", Default, "Gamefield", "Match3_above", "UI", "Tutorial", "Loader"];

    public static IReadOnlyList<string> All => Names;

    /// <summary>An unknown name counts as the default layer and is logged.</summary>
    public static int IndexOf(string name)
    {
        int index = Array.IndexOf(Names, name);
        if (index >= 0) return index;
        Log.Warning($"There is no sorting layer '{name}'");
        return Array.IndexOf(Names, Default);
    }
}
