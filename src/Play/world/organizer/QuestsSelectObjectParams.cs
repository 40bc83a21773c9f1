namespace world.organizer;

/// <param name="ButtonClicked">Shows a look. The player waits until it completes.</param>
/// <param name="SpritesNames">Pictures of the looks.</param>
public sealed record QuestsSelectObjectParams(Func<int, Task> ButtonClicked, List<string> SpritesNames)
{
    public Action<int>? OnConfirm { get; init; }

    /// <summary>Called when the player leaves without a decision, which requires <see cref="NeedShowClose"/>.</summary>
    public Action<int>? OnClose { get; init; }

    public bool NeedShowClose { get; init; }
    public int SelectedIndex { get; init; }
}
