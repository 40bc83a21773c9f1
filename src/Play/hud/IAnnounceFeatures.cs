using model.events;

namespace hud;

/// <summary>Announces features a few levels before the player reaches them.</summary>
public interface IAnnounceFeatures
{
    /// <summary>Returns a button for the future position of the feature. It is hidden if nothing is announced.</summary>
    ShowButton GetAnnouncement(AnnounceEntity entity);
}
