/*
 * Plays through the numbers of the events to prove that players can finish them. The kitchens are
 * simulated quest by quest on real player data, and the stories are checked by adding up costs.
 * Other tests compare the mechanics of event levels with those already opened, and examine the
 * hidden rewards and the fields of the digs. All read the shared GameContent, so they must leave
 * its configuration unchanged.
 */
using model.config;
using model.events.hub;
using model.events.local;

namespace tests.records;

/// <summary>Events can be completed by the players who are invited.</summary>
[Collection(nameof(GameContent))]
public class EventTests
{
    static readonly GameContent Content = GameContent.Shared;

    static SystemModel Configuration => Content.Configuration;

    [Fact]
    public void The_levels_of_a_kitchen_pay_for_all_its_buildings()
    {
        var kitchens = Configuration.HubEventsModel.Events.OfType<FoodEventModel>().Single();
        // Starts before the first stage, as each Reset moves on by one. The loop ends when there
        // is no further stage.
        var player = new FoodEventData(kitchens) { stageIndex = -1 };
        for (player.Reset(); player.Stage is { } kitchen; player.Reset())
        {
            // Read anew for each kitchen and then kept, so the set must reflect what
            // ProcessObjects changes below.
            var (quests, standing) = (kitchen.QuestModel, player.territoryState.OpenedBuildings);
            // Pays out all the levels at once. The order of winning and spending does not matter,
            // because only the final balance is checked.
            player.itemCount += kitchen.LevelsCount * kitchen.ItemCountByWin;
            player.externalQuests.StartQuest(quests.Quests.Single(quest => quest.isFirstQuest).id);
            while (player.externalQuests.activeQuests.FirstOrDefault() is { } active)
            {
                var quest = quests.GetQuestById(active.Id)!;
                player.itemCount -= quest.cost;
                // A quest may only hide what stands and, below, only build what does not stand
                // yet. Both must be checked before ProcessObjects changes the set.
                Assert.All(quest.hideAnimationObjects, building => Assert.Contains(building.ID, standing));
                Assert.Empty(standing.Intersect(quest.animationObjects));
                player.territoryState.ProcessObjects(quest.animationObjects, quest.hideAnimationObjects, quest.updateIndices);
                player.externalQuests.CompleteQuest(quest.id);
                // A quest with several predecessors starts when the last of them is complete. This
                // must follow CompleteQuest, or the current quest would not count.
                foreach (string next in quest.nextQuestsId.Where(next => quests.QuestDependences[next].All(player.externalQuests.IsQuestCompleted)))
                    player.externalQuests.StartQuest(next);
            }
            // Nothing may be left over or missing, and no quest may have been unreachable.
            Assert.Equal((0, quests.Quests.Count), (player.itemCount, player.externalQuests.completedQuests.Count));
            // In the end each available building stands except those from the start, which must
            // all have been replaced.
            Assert.Equal(kitchen.TerritoryModel!.AvailableBuildings.Select(building => building.ID).Except(kitchen.TerritoryModel.StartBuildings).Order(),
                standing.Order());
        }
        Assert.Equal(kitchens.Stages.Count, player.stageIndex);
    }

    /// <summary>
    /// The items must match the costs exactly. Steps that cost 3, 4 and 5 need 12, for example 2 at
    /// the beginning and 5 levels with 2 each.
    /// </summary>
    [Fact]
    public void The_levels_of_an_episode_lead_to_its_last_page() =>
        Assert.All(Configuration.HubEventsModel.Events.SelectMany(story => story.Stages).OfType<NarrativeEventStage>(), episode =>
            Assert.Equal(episode.Steps.Sum(step => step.Cost), episode.DefaultItemCount + episode.LevelsCount * episode.ItemCountByWin));

    [Fact]
    public void Levels_of_events_contain_only_mechanics_that_their_players_know()
    {
        // Maps each mechanic to the level that opens it, from the list with the empty key.
        var opened = Configuration.Match3LevelsMechanicsLevels.OpenLevels![""].ToDictionary(entry => entry.Mechanic, entry => entry.OpenLevel);
        // A player who has completed level 20 is at level 21, so mechanics opened at 21 are
        // allowed. A mechanic that is not in the list counts as level 0 and passes.
        void Check(string name, int completedLevel) => Assert.All(GameContent.ReadLevel(Content.FindEventLevel(name)).MechanicsList(), mechanic =>
            Assert.True(opened.GetValueOrDefault(mechanic) <= completedLevel + 1, $"{name} has {mechanic}"));

        // These levels are named by pack, postfix and a number that starts at 1.
        foreach (var games in Configuration.EventsModel.Events.OfType<ChallengeLevelsEventModel>())
            for (int number = 1; number <= games.steps.Count; number++)
                foreach (string pack in games.levelPacks) Check(pack + games.pseudoPostfix + number, games.Conditions!.CompletedLevel);
        var episodes = Configuration.HubEventsModel.Events.SelectMany(found => found.Stages);
        // Here the number comes first: 3 and the prefix _letter_ferry give 3_letter_ferry, for
        // which FindEventLevel may return 3_letter.
        foreach (var (prefix, count) in episodes.OfType<FoodEventStage>().Select(stage => (stage.LevelsPrefix, stage.LevelsCount))
                     .Concat(episodes.OfType<NarrativeEventStage>().Select(stage => (stage.LevelsPrefix, stage.LevelsCount))))
            for (int number = 1; number <= count; number++) Check(number + prefix, Configuration.HubEventsModel.Balance.AvailableAtLevel);
    }

    /// <summary>In the first row each of the four ducks hides something; after that, one of them is empty.</summary>
    [Fact]
    public void Every_row_of_ducks_has_enough_to_hide()
    {
        var pond = Configuration.EventsModel.Events.OfType<FunnyDucksEventModel>().Single();
        // IndexMax is itself a row, hence the 1 added to the count.
        Assert.All(
            Enumerable.Range(0, pond.Steps[^1].IndexMax + 1), row => Assert.Equal(row == 0 ? 4 : 3, pond.GenerateRandomRewards(row, row == 0 ? 4 : 3).Count));
    }

    /// <summary>
    /// Compares descriptions without positions, so the finds may lie elsewhere in each variant but
    /// must have the same numbers and sizes.
    /// </summary>
    [Fact]
    public void All_fields_of_a_dig_hide_the_same_finds() =>
        Assert.All(Configuration.EventsModel.Events.OfType<TreasureEraEventModel>().SelectMany(dig => dig.Stages), stage =>
            Assert.Single(stage.Variants.Select(ListFinds).Distinct()));

    /// <summary>Returns the size of the field and of each rectangle in it.</summary>
    static string ListFinds(int[][] field)
    {
        // Negative cells contain nothing. The others hold the number of their find.
        var cells = from row in Enumerable.Range(0, field.Length) from column in Enumerable.Range(0, field[row].Length)
            where field[row][column] >= 0 select (find: field[row][column], row, column);
        var finds = cells.GroupBy(cell => cell.find).OrderBy(find => find.Key).Select(find =>
        {
            int width = find.Max(cell => cell.column) - find.Min(cell => cell.column) + 1, height = find.Max(cell => cell.row) - find.Min(cell => cell.row) + 1;
            // The cells must fill the box around them. A find of 2x3 needs 6 cells, so an L of 4
            // cells in the same box fails.
            Assert.Equal(width * height, find.Count());
            return $"{find.Key}: {width}x{height}";
        });
        // Begins with the longest row and the number of rows, so variants must also agree in the
        // size of their field.
        return $"{field.Max(row => row.Length)}x{field.Length} with {string.Join(", ", finds)}";
    }
}
