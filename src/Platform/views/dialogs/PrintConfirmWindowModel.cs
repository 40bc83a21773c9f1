namespace views.dialogs;

/// <summary>Something that cannot be undone, and the word that the player types to have it done.</summary>
public sealed class PrintConfirmWindowModel
{
    public required string AcceptWord { get; init; }
    public Action? OnOK { get; init; }
    public Action? OnCancel { get; init; }
}
