using model.content;

namespace scenario;

/// <param name="DialogId">Which of the game's dialogues.</param>
/// <param name="Branch">A dialogue of one's own instead.</param>
/// <param name="OnSkipAction">Called whenever the window begins to close.</param>
public sealed record CharacterDialogParameters(string DialogId = "", DialogBranch? Branch = null, Action? OnSkipAction = null)
{
    /// <summary>The number of the line with which the dialogue begins.</summary>
    public int FirstLine { get; init; }

    /// <summary>Told of every line that is shown.</summary>
    public Action<int>? OnLine { get; init; }
}
