/*
 * Tells the base controller which packs the locally timed events use, as one list of events not
 * yet completed and one of recorded runs.
 */
using content;
using model.config;

namespace events;

public sealed class LocalEventsExpansionsController() : EventsExpansionsController(ResourceSource.Events)
{
    /// <summary>
    /// An active event is listed here too, since only a completed record removes it.
    /// </summary>
    protected override IEnumerable<EventContent> Coming => SystemModel.EventsModel.Events
        .Where(static model => !User.newEvents.Completed.Exists(completed => completed.StageId == model.Id))
        .Select(static model => new EventContent(model.Id, model.Conditions?.PacksId, model.EventPacks));

    /// <summary>
    /// Records without a configured model are skipped; paused ones stay, marked as such.
    /// </summary>
    protected override IEnumerable<EventContent> Active =>
        from record in User.newEvents.Active
        let model = record.GetProto()
        where model != null
        select new EventContent(model.Id, model.Conditions?.PacksId, model.EventPacks, record.IsPaused());
}
