namespace popups;

/// <summary>A feature that is busy now and then, and during whose work no window opens by itself.</summary>
public interface IPopupBlocker
{
    bool IsBusy { get; }
}
