using model.content;

namespace scenario;

/// <param name="DialogId">Id of one of the game's dialogues.</param>
/// <param name="Branch">A custom dialogue that replaces it.</param>
/// <param name="OnSkipAction">Called whenever the window starts to close.</param>
public sealed record CharacterDialogParameters(string DialogId = "", DialogBranch? Branch = null, Action? OnSkipAction = null)
{
    /// <summary>Index of the first line to show.</summary>
    public int FirstLine { get; init; }

    /// <summary>Called for every line that is shown.</summary>
    public Action<int>? OnLine { get; init; }
}
