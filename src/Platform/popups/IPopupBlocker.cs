namespace popups;

/// <summary>A feature that is busy at times, when no window may open automatically.</summary>
public interface IPopupBlocker
{
    bool IsBusy { get; }

    /// <summary>Whether its own display is enough for this visit, so that invitations wait for the next one.</summary>
    bool LeavesNoRoom => false;
}
