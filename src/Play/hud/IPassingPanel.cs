namespace hud;

/// <summary>A panel that temporarily replaces another one, and can be asked to leave early.</summary>
public interface IPassingPanel
{
    /// <summary>Hides the panel faster, along with its container.</summary>
    void SpeedUpHide();
}
