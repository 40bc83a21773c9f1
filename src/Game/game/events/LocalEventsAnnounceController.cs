using core;
using model.events;

namespace game.events;

/// <summary>Promises features that the player will soon come to.</summary>
public sealed class LocalEventsAnnounceController : BaseController
{
    static LocalEventsAnnounceModel Model => SystemModel.LocalEventsAnnounceModel;

    /// <summary>The promise to be shown now; null for none.</summary>
    public static BaseLocalEventAnnounceModel? GetIconNameByEntity(AnnounceEntity entity)
    {
        int level = SystemController.User.MaxCompletedMatch3Level;
        return Model.isAvailable && Model.events.Find(promise => promise.entityType == entity) is { } found
            && found.availableAtLevel <= level && level < found.availableToLevel && SystemController.ExpansionController.IsPackDownloaded(found.resourceGroup) ? found : null;
    }
}
