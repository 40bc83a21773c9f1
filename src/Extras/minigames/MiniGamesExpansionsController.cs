/*
 * Tells the shared expansion logic which mini-game packs matter: Coming takes enabled, uncompleted
 * games from the configuration, and Active takes those in the player's records.
 */
using content;
using events;
using model.config;

namespace minigames;

public sealed class MiniGamesExpansionsController() : EventsExpansionsController(ResourceSource.MiniGames)
{
    protected override IEnumerable<EventContent> Coming => SystemModel.MiniGamesModel.MiniGames
        .Where(static model => model.IsActive && !User.MiniGamesData.Completed.Contains(model.Id))
        .Select(static model => new EventContent(model.Id, model.EventPacks.InMemoryPacks, model.EventPacks));

    /// <summary>
    /// A recorded game that is missing from the configuration stays included; only a listed entry
    /// that is disabled excludes it.
    /// </summary>
    protected override IEnumerable<EventContent> Active =>
        from game in User.MiniGamesData.Active
        let model = game.Proto
        where model != null && !SystemModel.MiniGamesModel.MiniGames.Exists(other => other.Id == model.Id && !other.IsActive)
        select new EventContent(model.Id, model.EventPacks.InMemoryPacks, model.EventPacks);
}
