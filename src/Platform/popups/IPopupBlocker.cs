namespace popups;

/// <summary>A feature that is busy now and then, and during whose work no window opens by itself.</summary>
public interface IPopupBlocker
{
    bool IsBusy { get; }

    /// <summary>What it shows is enough for once: invitations wait until the player has been elsewhere.</summary>
    bool LeavesNoRoom => false;
}
