/*
 * Tells the base controller which packs the server's events use, from the configuration for coming
 * events and from the player's records for active ones.
 */
using content;
using model.config;

namespace events;

public sealed class ServerEventsExpansionsController() : EventsExpansionsController(ResourceSource.ServerEvents)
{
    /// <summary>
    /// Completed holds plain ids here; an active event stays in this list until its id is added.
    /// </summary>
    protected override IEnumerable<EventContent> Coming => SystemModel.ServerEventsModel.Events
        .Where(static model => !User.ServerEvents.Completed.Contains(model.Id))
        .Select(static model => new EventContent(model.Id, model.Conditions?.PacksId, model.EventPacks));

    /// <summary>
    /// Records without a model are skipped.
    /// </summary>
    protected override IEnumerable<EventContent> Active =>
        from record in User.ServerEvents.Active
        let model = record.Proto
        where model != null
        select new EventContent(model.Id, model.Conditions?.PacksId, model.EventPacks);
}
