/*
 * Checks which packs the game asks for when the world opens. The test class itself takes the place
 * of the expansion controller, so that requests are recorded in a list and nothing is downloaded.
 * A test prepares model and player, then Ask sets the level, opens the world and returns what was
 * recorded. As IsPackDownloaded denies having any pack, the outcome depends on level and
 * configuration rather than on stored files.
 */
using content;
using model.config;
using model.content;
using model.events;
using model.events.local;
using model.user;

namespace tests.content;

/// <summary>Packs that are downloaded for the player's progress.</summary>
public sealed class PackLoaderTests : IDisposable, IExpansionController
{
    readonly RunningGame _game = new RunningGame().Start();
    readonly List<ResourceGroup> _asked = [];

    public PackLoaderTests() => ((SystemController)RunningGame.System).ExpansionController = this;

    static SystemModel Model => RunningGame.System.SystemModel;
    static UserData User => RunningGame.System.User;

    public void Dispose() => _game.Dispose();

    /// <summary>Returns what is requested when the world opens, with this many levels won.</summary>
    ResourceGroup[] Ask(int level)
    {
        _asked.Clear();
        User.MaxCompletedMatch3Level = level;
        var showing = RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
        // A copy, because the next call clears the list.
        return [.. _asked];
    }

    /// <summary>
    /// A positive trigger is the first wanted level. A negative one counts from the end: of 1200
    /// levels, -20 selects the last 20, from 1200 - 20 + 1 = 1181 on. RemoveAfter ends the range
    /// before its own level, and -1 means no end.
    /// </summary>
    [Theory]
    [InlineData(10, -1, 9, false)]
    [InlineData(10, -1, 10, true)]
    [InlineData(10, 50, 49, true)]
    [InlineData(10, 50, 50, false)]
    [InlineData(-20, -1, 1180, false)]
    [InlineData(-20, -1, 1181, true)]
    public void Levels_determine_which_packs_are_downloaded_and_removed(int trigger, int removeAfter, int level, bool isWanted)
    {
        Model.Match3Levels.Quantity = 1200;
        Model.ExpansionsModel.Expansions = [new ExpansionModel { ExpansionId = ResourceGroup.location_3, LevelTrigger = trigger, RemoveAfter = removeAfter }];
        User.expansionsData = new ExpansionsData { Exp = [ResourceGroup.location_3] };
        Assert.Equal(isWanted ? [ResourceGroup.location_3] : [], Ask(level));
        // The player starts with the pack, so a level that is too low keeps it; only reaching
        // RemoveAfter takes it away.
        Assert.Equal(removeAfter < 0 || level < removeAfter, User.expansionsData.Exp.Contains(ResourceGroup.location_3));
    }

    /// <summary>
    /// Downloads begin five levels early, 30 - 5 = 25, and the last level of the announcement, 40,
    /// still counts.
    /// </summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    [InlineData(40, true)]
    [InlineData(41, false)]
    public void Pictures_of_announcements_are_downloaded_a_few_levels_before(int level, bool isWanted)
    {
        Model.LocalEventsAnnounceModel.events =
        [
            new BaseLocalEventAnnounceModel { availableAtLevel = 30, availableToLevel = 40, resourceGroup = ResourceGroup.vfx },
        ];
        Assert.Equal(isWanted ? [ResourceGroup.vfx] : [], Ask(level));
    }

    [Fact]
    public void Packs_of_events_are_downloaded_from_their_level_on_unless_they_are_over()
    {
        // Both events that must be left out share the gui pack, so a request for it would reveal
        // either mistake: over is completed, and late starts at 9.
        Model.EventsModel.Events = [.. new[] { "first", "over", "late" }.Select(static id => new BankEventModel
        {
            Id = id, Conditions = new EventConditions { PacksId = [id == "first" ? ResourceGroup.vfx : ResourceGroup.gui] },
            EventPacks = new EventPacks { PreloadPacksLevel = id == "late" ? 9 : 5 },
        })];
        User.newEvents.Completed.Add(new CompletedEventData { StageId = "over" });
        Assert.Equal([], Ask(4));
        Assert.Equal([ResourceGroup.vfx], Ask(5));
    }

    bool IExpansionController.IsPackDownloaded(ResourceGroup group) => false;
    float IExpansionController.GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs) => 0;
    RemotePacksStatus IExpansionController.GetAllDownloadInProgress() => new([], 0, static () => 0);

    RemotePacksStatus IExpansionController.DownloadsPacks(IReadOnlyList<ResourceGroup> packs)
    {
        _asked.AddRange(packs);
        return new RemotePacksStatus(packs, 1, static () => 0);
    }

    void IExpansionController.DeletePacksCache(IEnumerable<ResourceGroup> packs)
    {
    }
}
