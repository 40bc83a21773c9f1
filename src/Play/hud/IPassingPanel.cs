namespace hud;

/// <summary>A panel that stands in another one's place for a while, and can be told to leave sooner.</summary>
public interface IPassingPanel
{
    /// <summary>What it lies in goes, too.</summary>
    void SpeedUpHide();
}
