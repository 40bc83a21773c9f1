using model.events;

namespace hud;

/// <summary>Tells players a few levels before what is to come.</summary>
public interface IPromiseFeatures
{
    /// <summary>The button that stands where the feature will have its own; it is not seen while nothing is promised.</summary>
    ShowButton GetPromise(AnnounceEntity entity);
}
