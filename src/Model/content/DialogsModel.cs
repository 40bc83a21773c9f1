/*
 * Holds the dialogue branches and finds them by id.
 */
using MessagePack;

namespace model.content;

/// <summary>The dialogues of the game.</summary>
[MessagePackObject]
public sealed class DialogsModel
{
    [Key(0)] public List<DialogBranch> Dialogs = [];

    /// <summary>
    /// Searches in list order: the first match wins, and null means no match.
    /// </summary>
    public DialogBranch? GetDialogModelById(string id) => Dialogs.Find(dialog => dialog.Id == id);
}
