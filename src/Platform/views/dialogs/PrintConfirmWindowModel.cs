namespace views.dialogs;

/// <summary>Something irreversible, and the word that the player must type to confirm it.</summary>
public sealed class PrintConfirmWindowModel
{
    public required string AcceptWord { get; init; }
    public Action? OnOK { get; init; }
    public Action? OnCancel { get; init; }
}
