/*
 * Tells the base controller which packs the adverts use, taking coming ones from the configuration
 * and active ones from the player's records.
 */
using content;
using model.config;

namespace events;

/// <summary>Manages the packs of adverts for clans' events.</summary>
public sealed class ServerEventsAdExpansionsController() : EventsExpansionsController(ResourceSource.ServerEventsAd)
{
    /// <summary>
    /// Nothing is filtered here, so an advert that is already active appears in both lists.
    /// </summary>
    protected override IEnumerable<EventContent> Coming =>
        SystemModel.ServerEventsAdModel.Events.Select(static model => new EventContent(model.Id, model.Conditions?.PacksId, model.EventPacks));

    /// <summary>
    /// A record whose model is null has no packs to name and is skipped.
    /// </summary>
    protected override IEnumerable<EventContent> Active =>
        from record in User.ServerEventsAd.Active
        let model = record.Proto
        where model != null
        select new EventContent(model.Id, model.Conditions?.PacksId, model.EventPacks);
}
