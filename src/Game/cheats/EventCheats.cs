/*
 * Defines the testers' commands for events, the season, cards, the daily bonus and screenplays as
 * a table of names and actions. Most commands look up an id among the active events of all
 * families through Find, which yields the family and the running event together. Starting is the
 * longest path: each family is tried in turn, and for a server event the game's clock may then
 * move ahead day by day until the event appears. Actions report a problem by throwing, and
 * CheatCommands.Run turns the exception into the answer for the tester.
 */
using System.Globalization;
using battlepass;
using collectibles;
using core;
using engine;
using events;
using events.server;
using model.config;
using model.content;
using rewards;
using scenario;

namespace cheats;

/// <summary>Starts, stops and speeds up events of all families.</summary>
sealed class EventCheats : BaseController
{
    /// <summary>
    /// The number at the end of an entry is how many arguments it needs. CheatCommands.Run checks
    /// it before the action runs, so an entry with 1 may read words[0] without a test, while
    /// "calendar", which has none, must look at the length itself.
    /// </summary>
    public static Cheat[] All { get; } =
    [
        new("start", "ID starts an event regardless of its conditions, and moves the clock to a day on which it is active on the servers",
            static words => Start(words[0]), 1),
        new("stop", "ID deletes an active event", static words => Find(words).Family.Drop(words[0]), 1),
        new("skip", "ID ends the time of an active event", static words => Find(words).Running.SkipToEnd(), 1),
        new("dropall", "deletes all events, including finished ones, and the progress of the season", static _ =>
        {
            foreach (var family in Families) family.DropAll();
            Features.Get<BattlePassController>().Drop();
            // A second loop, so that no family updates while another still holds its old events or
            // the season keeps its progress.
            foreach (var family in Families) family.UpdateEvents();
        }),
        new("points", "ID NUMBER adds points in a competition, as if they came from a level; on the lava, sets the player's rock", static words =>
        {
            if (Find(words).Running is not ICountPoints counting) throw new InvalidOperationException($"{words[0]} does not count points");
            return counting.AddPoints(int.Parse(words[1], CultureInfo.InvariantCulture));
        }, 2),
        new("calendar", "DAYS logs which events are active on each of the next days, 20 by default; \"clock\" moves to a day", static async words =>
            Log.Info(await EventCalendar.Write(words.Length > 0 ? int.Parse(words[0], CultureInfo.InvariantCulture) : 20))),
        new("events", "logs the state of all events", static _ =>
        {
            foreach (var running in Features.All<IEventController>())
                Log.Info($"{running.GetEventId()} ({running.Kind}){(running.OnPause() ? " on pause" : "")}");
            // The rest of the list: configured events that no family has among its active ones,
            // each with the reason that the local controller gives.
            foreach (var model in SystemModel.EventsModel.Events.Where(static model => !Families.Any(family => family.ActiveEvents.ContainsKey(model.Id))))
                Log.Info($"{model.Id} ({model.Type}) {Features.Get<LocalEventsController>().Explain(model)}");
        }),
        new("card", "ID gives a card for the album; \"all\" or \"joker\" are also possible", static words => GiveCards(words[0]), 1),
        Cheat.Counted("cardparts", "NUMBER gives parts of a joker card", static parts => Features.Get<CollectiblesController>().AddParts(parts)),
        Cheat.Counted("bonusday", "NUMBER makes this the next daily bonus, which can be received now", static day =>
        {
            // For 5, day 4 becomes the last one received, the last day of play moves back by one
            // from its stored value, and the window counts as not shown today.
            var bonus = SystemController.User.dailyBonusData;
            (bonus.lastBonusDay, bonus.lastPlayDay, bonus.windowShownToday) = (day - 1, bonus.lastPlayDay - 1, false);
        }),
        new("story", "ID plays a screenplay", static async words =>
        {
            if (!await Features.Get<ScreenplayController>().StartScreenplay(words[0]))
                throw new InvalidOperationException($"{words[0]} cannot be played now");
        }, 1),
    ];

    static IEnumerable<BaseEventsController> Families => Features.All<BaseEventsController>();

    static void GiveCards(string id)
    {
        var model = SystemModel.CollectiblesModel;
        string[] cards = id == "all" ? [.. model.CollectiblesGroups.SelectMany(static group => group.Collectibles).Select(static card => card.Id)] : [id];
        // The words "all" and "joker" are not ids of cards, so they skip the check. Any other word
        // must be a known card before a reward is built from it.
        if (id is not ("all" or "joker") && model.GetCollectibleModel(id) == null) throw new FormatException($"There is no card {id}");
        IReward[] rewards = id == "joker"
            ? [new CollectibleXCardRewardItem { type = RewardType.collectible_x_card, value = 1 }]
            : [.. cards.Select(static card => new CollectibleRewardItem { type = RewardType.collectible, value = 1, targetCollectibleId = card })];
        Features.Get<RewardController>().ApplyReward(
            new RewardModel { rewards = [.. rewards] }, RewardSource.CHEAT_PANEL, new RewardStatisticData("cheat_panel", ""), forceRelease: true);
    }

    static async Task Start(string id)
    {
        // Checked before any family is asked, so a refusal leaves both the events and the clock as
        // they were.
        if (SystemController.User.clansData == null && SystemModel.ServerEventsModel.Events.Find(model => model.Id == id)
                is { Type: ServerEventType.ClanCascade or ServerEventType.ClanRuler or ServerEventType.InterClan })
            throw new InvalidOperationException("This event needs a clan");
        foreach (var family in Families)
        {
            // False means that this family did not start the event, so the next one is asked. The
            // first that returns true ends the search, and the exception below is reached only if
            // none does.
            if (!await family.ForceStart(id)) continue;
            bool isShared = family is ServerEventsController && SystemController.ServerController.CheckInternet();
            // Only server events need this, and only with a connection, because the servers decide
            // on which day they are active. The number of configured server events limits the
            // search: with 12 of them, the clock moves at most 12 days.
            for (int day = 0; day < SystemModel.ServerEventsModel.Events.Count && isShared && !family.ActiveEvents.ContainsKey(id); day++)
            {
                // The new time is saved in the preferences and stays after the event is found;
                // "clock 0" takes it back.
                await GeneralCheats.MoveClock(["+1d"]);
                await family.ForceStart(id);
            }
            return;
        }
        throw new InvalidOperationException($"There is no event {id}");
    }

    /// <summary>
    /// Returns the family as well, because dropping an event is up to its family, while skipping
    /// and points are up to the event itself. The id must match the key in ActiveEvents exactly.
    /// </summary>
    static (BaseEventsController Family, IEventController Running) Find(string[] words)
    {
        foreach (var family in Families)
            if (family.ActiveEvents.TryGetValue(words[0], out var running)) return (family, running);
        throw new InvalidOperationException($"{words[0]} is not active");
    }
}
