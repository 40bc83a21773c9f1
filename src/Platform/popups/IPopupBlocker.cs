namespace popups;

/// <summary>A feature that is busy at times, when no window may open automatically.</summary>
public interface IPopupBlocker
{
    bool IsBusy { get; }
}
