namespace engine.draw;

/// <summary>The named layers of the picture, from back to front.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    static readonly string[] Names = ["Background", Default, "Gamefield", "Match3_above", "UI", "Tutorial", "Loader"];

    public static IReadOnlyList<string> All => Names;

    /// <summary>Returns the default layer for an unknown name and logs it.</summary>
    public static int IndexOf(string name)
    {
        int index = Array.IndexOf(Names, name);
        if (index >= 0) return index;
        Log.Warning($"There is no sorting layer '{name}'");
        return Array.IndexOf(Names, Default);
    }
}
