/*
 * Checks that the records of the game agree with each other and that a player can get through
 * them. Each test compares lists that are maintained separately, such as levels with
 * announcements, quests with scenes or rewards with places. The longest one plays the whole world
 * with the state of a new player, one star at a time. The content is shared between tests and must
 * not be changed, while the player is read again for each test.
 */
using core.validation;
using match3.model;
using model.config;
using model.content;
using model.events;
using model.events.hub;
using model.events.server;
using model.scenario;
using model.tutorial;
using model.user;

namespace tests.records;

[Collection(nameof(GameContent))]
public class GameRecordTests
{
    static readonly GameContent Content = GameContent.Shared;
    /// <summary>
    /// Belongs to one test, since xUnit creates the class anew each time. Tests may therefore
    /// change it freely.
    /// </summary>
    readonly UserData _player = RecordJson.Read<UserData>(GameContent.ReadRecord("state"));

    static SystemModel Configuration => Content.Configuration;

    [Fact]
    public void Every_record_compiles_and_everything_it_mentions_exists()
    {
        // The array is needed because the result is counted and then joined into the message.
        var missing = new References(Content).FindMissing().ToArray();
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    [Fact]
    public void The_state_of_a_new_player_fits_the_records()
    {
        var territory = Configuration.WorldModel.OrderedTerritories[0];
        // A new player starts in the first territory.
        Assert.Equal(territory.ID, _player.worldState.GetCurrentTerritory().ID);
        // The player needs a stock for each booster in the same order, even if it is empty.
        Assert.Equal(_player.boosters.Select(stock => stock.type), Configuration.Boosters.GamefieldBoosters.Select(booster => booster.type));
        Assert.All(_player.start_boosters, stock => Assert.NotEmpty(Configuration.Boosters.GetStartBoosterByType(stock.type)!.generate));
        // Pools of lives start full.
        Assert.All(_player.additionalLives.LivesDictionary, pool => Assert.Equal(Configuration.LivesModel.Lives[pool.Key].MaxLives, pool.Value.Value));
        // The first portrait must be one that needs no reward.
        Assert.Contains(Configuration.ProfileModel.Icons, icon => icon.IconId == _player.userProfile.userImage && icon.Open);
    }

    /// <summary>A player who wins a level spends the star at once if they can afford any task.</summary>
    [Fact]
    public void One_star_per_level_restores_the_whole_world_one_territory_after_another()
    {
        var quests = Configuration.Quests.QuestModel;
        // Buildings that stand now, beginning with those of all territories. The quests below add
        // to it and remove from it.
        var standing = new HashSet<string>(Configuration.WorldModel.Territories.SelectMany(territory => territory.StartBuildings));
        var finished = new List<string>();
        // Each quest may depend only on quests listed before it. This rules out cycles and makes
        // the list a possible order of play.
        Assert.All(
            quests.Quests,
            (quest, index) => Assert.Subset(
                quests.Quests.Take(index).Select(earlier => earlier.id).ToHashSet(), quests.QuestDependences[quest.id].ToHashSet()));
        _player.quests.StartQuest(quests.Quests.Single(quest => quest.isFirstQuest).id);
        // One star per level means that the sum of all costs is also the number of levels needed.
        int levels = quests.Quests.Sum(static quest => quest.cost), lastTask = 0;
        // Keeps the length of the game within sensible limits when costs change.
        Assert.InRange(levels, 60, 200);
        for (int level = 1; level <= levels; level++)
        {
            _player.stars.Add(1, RewardSource.NONE);
            // Looks again after each completed quest, because it may have started others that are
            // affordable too. Several tasks can therefore fall on one level.
            while (_player.quests.activeQuests.Select(active => quests.GetQuestById(active.Id)!)
                .FirstOrDefault(quest => quest.CanBeCompleted(_player)) is { } quest)
            {
                Assert.True(quest.TrySpend(_player));
                // HashSet.Remove returns false for a building that is not there, and Add below
                // returns false for one that is. So both detect a wrong order of scenes.
                Assert.All(
                    quest.hideAnimationObjects, building => Assert.True(standing.Remove(building.ID), $"{quest.id} removes {building.ID}, which is missing"));
                Assert.All(quest.animationObjects, building => Assert.True(standing.Add(building), $"{quest.id} builds {building} again"));
                Assert.All(quest.updateIndices, update => Assert.Contains(update.BuildingId!, standing));
                // Ruins that disappear when the player chooses a look.
                standing.ExceptWith(quest.updateIndices.Where(update => update.PreviewOnSelect).Select(update => update.BuildingId!));
                // At most one building of a quest may offer a choice of looks.
                Assert.InRange(quest.animationObjects.Count(building => Configuration.WorldModel.GetBuildingByID(building)!.HasVariants), 0, 1);
                _player.quests.CompleteQuest(quest.id);
                // The player never waits more than five levels for the next task. A second task on
                // the same level gives 0.
                Assert.InRange(level - lastTask, 0, 5);
                lastTask = level;
                // Must happen before the next quests start, because the check below uses the
                // number of finished territories.
                if (_player.quests.IsTerritoryComplete(quest.territoryId)) finished.Add(quest.territoryId);
                // Of several predecessors, only the last one to be completed starts the quest.
                foreach (string next in quest.nextQuestsId.Where(next => quests.QuestDependences[next].All(_player.quests.IsQuestCompleted)))
                {
                    _player.quests.StartQuest(next);
                    // With no territory finished, new quests must belong to the one at index 0,
                    // and after the first to the one at index 1. So no territory begins before the
                    // previous one is complete.
                    Assert.Equal(Configuration.WorldModel.OrderedTerritories[finished.Count].ID, quests.GetQuestById(next)!.territoryId);
                }
            }
        }
        // Shows that all territories were completed, and in their order.
        Assert.Equal(Configuration.WorldModel.OrderedTerritories.Select(territory => territory.ID), finished);
        // What stood at the beginning must have been removed, and everything else that is
        // available must have been built.
        Assert.Equal(Configuration.WorldModel.Territories.SelectMany(territory => territory.AvailableBuildings).Select(building => building.ID)
            .Except(Configuration.WorldModel.Territories.SelectMany(territory => territory.StartBuildings)).Order(), standing.Order());
    }

    /// <summary>An update restores the world along a single line of groups. Anything outside it would be lost.</summary>
    [Fact]
    public void An_update_restores_everything_that_was_built() =>
        Assert.Equal(Configuration.Quests.QuestModel.Quests.Select(quest => quest.id).Order(),
            new QuestReplay(_player, Configuration).GetGroups().SelectMany(group => group).Select(quest => quest.id).Order());

    /// <summary>
    /// A building with variants needs a view for each of them, and one without needs a view with
    /// its own name.
    /// </summary>
    [Fact]
    public void Every_building_of_the_world_has_a_view_in_each_of_its_looks() =>
        Assert.Empty(Configuration.WorldModel.Territories.SelectMany(territory => territory.AvailableBuildings)
            .SelectMany(building => building.Variants ?? [building.ID]).Except(Content.Views));

    /// <summary>Boosters are unlocked by the level that explains them, and obstacles are announced for the first level that contains them.</summary>
    [Fact]
    public void Boosters_and_obstacles_appear_in_the_levels_for_which_they_are_announced()
    {
        var levels = Content.MainLevels;
        Assert.Equal(levels.Count, Configuration.Match3Levels.Quantity);

        // Levels count from 1 and the list from 0, so a booster unlocked at level 8 is looked up
        // at index 7. A step explains it either by its type or by pointing at it.
        foreach (var booster in Configuration.Boosters.GamefieldBoosters)
            Assert.Contains(levels[booster.match3LevelToUnlock - 1].tutorial!.steps, step => step.boosterId == booster.type || step.target == $"{booster.type}");

        // Maps each mechanic to the first level that contains it. TryAdd ignores later levels.
        var first = new Dictionary<LevelData.Mechanics, int>();
        for (int i = 0; i < levels.Count; i++)
            foreach (var mechanic in levels[i].MechanicsList()) first.TryAdd(mechanic, i + 1);
        // Colors are part of the levels but are not announced.
        first.Remove(LevelData.Mechanics.COLOR);
        // The announcements must be complete and sorted by level, with nothing besides them.
        Assert.Equal(first.OrderBy(static entry => entry.Value).Select(static entry => new Match3MechanicOpenLevel(entry.Value, entry.Key)),
            Configuration.Match3LevelsMechanicsLevels.OpenLevels![""]);
    }

    [Fact]
    public void Announced_rewards_can_be_obtained()
    {
        // Portraits can come from any reward or from the list of a season.
        var won = RewardModel.AllRewardModels.ToArray().SelectMany(reward => reward.rewards).OfType<UserIconRewardItem>().Select(portrait => portrait.iconId)
            .Concat(Configuration.BattlePassesModel.list.SelectMany(season => season.avatars)).ToHashSet();
        // A portrait that is neither open from the start nor won anywhere could never be used.
        Assert.Empty(Configuration.ProfileModel.Icons.Where(icon => !icon.Open && !won.Contains(icon.IconId)).Select(icon => icon.IconId));

        // Each season is sold in two packs, and both must contain the pass and the same number of
        // additional lives that the season states.
        foreach (var season in Configuration.BattlePassesModel.list)
            foreach (string pack in (string[])[season.packId, season.packId2])
            {
                var reward = Configuration.BankModel.GetGoodsByPackId(pack)!.RewardModel!;
                Assert.NotNull(reward.GetReward<BattlePassRewardItem>());
                Assert.Equal(season.additionalLifeCount, reward.GetReward<MaxLivesRewardItem>()!.value);
            }

        // Sorted by price, the packs must never give fewer coins for the money. With 100 coins for
        // 1 and 600 for 5, the values 100 and 120 are fine.
        var coins = Configuration.BankModel.Goods.Where(goods => goods.PackId.StartsWith("coins")).OrderBy(goods => goods.Price)
            .Select(goods => goods.RewardModel!.GetReward<MoneyRewardItem>()!.Value / goods.Price).ToArray();
        Assert.Equal(coins.Order(), coins);
    }

    [Fact]
    public void Competitive_events_pay_less_for_lower_places()
    {
        var events = Configuration.ServerEventsModel.Events;
        // The types are compared as a whole list, so there must be exactly one event of each.
        Assert.Equal(Enum.GetValues<ServerEventType>().Where(type => type != ServerEventType.None), events.Select(shared => shared.Type).Order());

        var race = events.OfType<RaceEventModel>().Single();
        // In the race each reward belongs to a single place and not to a range.
        Assert.All(race.rewards, place => Assert.Equal(place.min, place.max));
        // Boards without rewards are left out, since the checks below need a last entry.
        var boards = events.OfType<TournamentEventModelBase>().Select(tournament => tournament.tournamentEventRewards)
            .Append(events.OfType<InterClanModel>().Single().InnerEventRewards).Append(race.rewards).Where(board => board.Count > 0);
        foreach (var board in boards)
        {
            // Places count from 0, and each must belong to exactly one range. The ranges 0 to 0, 1
            // to 2 and 3 to 9 pass, but a gap or an overlap fails.
            Assert.All(Enumerable.Range(0, board[^1].max + 1), place => Assert.Single(board, places => places.Contains(place)));
            AssertFalling(board.Select(places => places.rewardModel!.GetReward<MoneyRewardItem>()!.Value));
        }
        AssertFalling(events.OfType<BattleRoyalModel>().Single().Rewards);
        // The thresholds are negated, so this requires them to rise: 10, 20 and 30 become -10, -20
        // and -30.
        Assert.All(events.OfType<ClanEventModel>(), clans => AssertFalling(clans.StageRewards.Select(stage => -stage.min)));

        // Neighbours may be equal, so 50, 50, 20 passes.
        static void AssertFalling(IEnumerable<int> values) => Assert.Equal(values.OrderDescending(), values);
    }

    [Fact]
    public void Features_come_with_the_level_for_which_they_are_announced()
    {
        Assert.All(Configuration.LocalEventsAnnounceModel.events, promise =>
        {
            // Finds the level at which the feature really opens. Among the events of a type,
            // exactly one must run by local time, and its condition counts.
            var level = promise.entityType switch
            {
                AnnounceEntity.DailyQuests => Configuration.DailyQuestsModel.availableAtLevel,
                AnnounceEntity.HubEvents => Configuration.HubEventsModel.Balance.AvailableAtLevel,
                AnnounceEntity.BattlePass => Configuration.BattlePassesModel.availableAtLevel,
                // Events with fixed dates may start days after the player has reached their level.
                _ => Configuration.EventsModel.Events.Where(found => found.Type == promise.eventType).Select(found => found.Conditions!)
                    .Single(needed => needed.IsByLocalTime()).CompletedLevel,
            };
            Assert.Equal(level, promise.availableToLevel);
            // The announcement must appear before the feature, so nothing that opens at level 1
            // can be announced.
            Assert.InRange(promise.availableAtLevel, 1, level - 1);
            // The window comes between the first announcement and the last level before the
            // feature.
            if (promise.announceWindow != Window.Empty) Assert.InRange(promise.levelToShowAnnounceWindow, promise.availableAtLevel, level - 1);
        });
    }

    /// <summary>Tutorials that cannot start or end would leave the screen dark.</summary>
    [Fact]
    public void Tutorials_begin_with_their_feature_and_can_end()
    {
        var tutorials = Configuration.Tutorials.Tutorials;
        // The ids must be unique, because GetLevel and others find a tutorial by its id.
        Assert.Equal(tutorials.Count, tutorials.DistinctBy(tutorial => tutorial.id).Count());
        // The features handle these themselves.
        Assert.All(["change_name", "change_avatar_new", "collectiblesFirstXCompleteCard"], id => Assert.Contains(tutorials, tutorial => tutorial.id == id));
        Assert.All(tutorials, tutorial =>
        {
            // An empty list of conditions or steps would leave nothing to begin or end with.
            Assert.NotEmpty(tutorial.startConditions);
            Assert.NotEmpty(tutorial.steps);
            Assert.All(tutorial.steps, step =>
            {
                Assert.NotNull(step.completeCondition);
                // A text in a bubble needs a character who speaks it, and a character needs a
                // text. A highlight may also have neither.
                Assert.All(step.highlights, highlight => Assert.Equal(highlight.bubbleLocaleId.Length > 0, highlight.personage.Length > 0));
                // The tutorial must survive an element that disappears at the end of the step.
                if (step.completeCondition.type is CompleteCondition.ConditionType.closeWindow or CompleteCondition.ConditionType.openWindow
                    or CompleteCondition.ConditionType.startMatch3)
                    Assert.All(step.highlights.OfType<GuiHighlight>(), highlight => Assert.False(highlight.checkTargetAlive));
            });
        });

        // The tutorial requires one level less than the booster: for one unlocked at level 8 the
        // minimum is 7. Its id ends with the number of the booster's type.
        foreach (var booster in Configuration.Boosters.StartBoosters)
            Assert.Equal(booster.match3LevelToUnlock - 1, GetLevel($"start_booster_{(int)booster.type}"));
        Assert.Equal(Configuration.CollectiblesModel.FirstCardsLevels[0], GetLevel("collection"));

        // Requires exactly one start condition, so another one added to these tutorials makes the
        // test fail here.
        int GetLevel(string id) => tutorials.Single(tutorial => tutorial.id == id).startConditions.Single().match3levelMin;
    }

    [Fact]
    public void Every_task_has_its_scene()
    {
        var scenarios = Configuration.ScenariosModel.Scenarios;
        // There is one scene for each quest, in the same order.
        Assert.Equal(Configuration.Quests.QuestModel.Quests.Select(quest => quest.id), scenarios.Select(scenario => scenario.id));
        Assert.All(scenarios, scenario =>
        {
            var quest = Configuration.Quests.QuestModel.GetQuestById(scenario.id)!;
            // The scene must show the buildings in the order in which the quest lists them.
            Assert.Equal(quest.animationObjects, scenario.steps.OfType<BuildingUpgradeScenarioStep>().Select(step => step.buildingId));
            // Sorting keeps steps with equal delays in place, so this fails only if a delay is
            // smaller than the one before it.
            Assert.Equal(scenario.steps.OrderBy(step => step.delay), scenario.steps);
            // The cinema mode is switched on once and then off once, so it cannot remain on after
            // the scene.
            Assert.Equal([true, false], scenario.steps.OfType<CinemaStep>().Select(step => step.on));
            // Whoever appears must also leave, in the same order.
            Assert.Equal(scenario.steps.OfType<CreatePersonageScenarioStep>().Select(step => step.personageId),
                scenario.steps.OfType<HidePersonageScenarioStep>().Select(step => step.personageId));
        });
    }

    [Fact]
    public void A_story_continues_where_it_stopped()
    {
        // Each stage tells its own story, so the place is forgotten between stages.
        foreach (var stage in Configuration.HubEventsModel.Events.SelectMany(found => found.Stages).OfType<NarrativeEventStage>())
        {
            string place = "";
            foreach (var screenplay in stage.Steps.Select(step => Configuration.ScreenplaysModel.GetScreenplay(step.ScreenplayKey)!))
            {
                // The first screenplay has no predecessor and may begin anywhere.
                if (place.Length > 0) Assert.Equal(place, screenplay.initLocationBack);
                // The story ends at the last change of location, or where it began if there is
                // none.
                place = screenplay.steps.OfType<ChangeLocationScreenplayStep>().LastOrDefault()?.locationBack ?? screenplay.initLocationBack;
                // The stated destination must match the steps. A screenplay that begins in a
                // harbour and moves to a lighthouse must name the lighthouse, and the next one
                // must begin there.
                Assert.Equal(place, screenplay.targetLocationBack);
            }
        }
    }
}
