namespace world.organizer;

/// <param name="ButtonClicked">Shows a look. The player waits for it.</param>
/// <param name="SpritesNames">Pictures of the looks.</param>
public sealed record QuestsSelectObjectParams(Func<int, Task> ButtonClicked, List<string> SpritesNames)
{
    public Action<int>? OnConfirm { get; init; }

    /// <summary>The player leaves without a decision, which he can only <see cref="NeedShowClose"/>.</summary>
    public Action<int>? OnClose { get; init; }

    public bool NeedShowClose { get; init; }
    public int SelectedIndex { get; init; }
}
