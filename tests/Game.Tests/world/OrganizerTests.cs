/*
 * Plays the quest list in a restored territory: opening it, paying for a task with stars, choosing
 * a look, and the cases in which nothing may be paid. Tests act through taps on the rows and then
 * advance the game, because paying, building and saving take time. The constructor leaves "pier"
 * as the active quest, which costs 2 stars and is followed by "lamp" for 1. Whether the list opens
 * by itself is read from a queued action and not from the window.
 */
using engine.input;
using model.config;
using model.content;
using model.user;
using popups;
using samples;
using views;
using world.organizer;

namespace tests.world;

/// <summary>The list of tasks, from a tap to the change in the world.</summary>
public sealed class OrganizerTests : IDisposable
{
    readonly RestoredTerritory _lake = new();

    /// <summary>
    /// The territory already exists here, since field initializers run before the constructor body.
    /// Clearing the quests first gives all tests the same start.
    /// </summary>
    public OrganizerTests()
    {
        User.quests.ClearQuests();
        User.quests.StartQuest("pier");
    }

    /// <summary>
    /// These reach into the running game on each use. Saved is null until there is a saved state,
    /// and List is null while the window does not exist, so waiting code has to allow for both.
    /// </summary>
    static UserData User => RunningGame.System.User;
    static UserData? Saved => Game.UserController.GetLastSavedState() is { } state ? RecordJson.Read<UserData>(state) : null;
    static GameController Game => RunningGame.System.GameController;
    static ViewManager Views => RunningGame.System.ViewManager;
    static QuestsOrganizerWindowController? List => Views.Get<QuestsOrganizerWindowController>(Window.QuestsOrganizerWindow);

    /// <summary>Whether everything that a payment blocks is available again.</summary>
    static bool IsFree => !Game.QuestController.VisualLock && Views.GetInputEnabled() && Views.ShowPanels;

    public void Dispose() => _lake.Dispose();

    [Fact]
    public void A_task_is_paid_built_in_the_chosen_look_and_leaves_the_list()
    {
        User.stars.Add(3, RewardSource.NONE);
        Open();
        Pay("pier");
        // The second tap comes while the payment is under way and must not count: 3 - 2 leaves 1
        // star.
        Pay("pier");
        _lake.Game.StepUntil(static () => Views.IsShowing(Window.QuestsSelectObject));
        Assert.Equal((1, true), (User.stars.GetValue(), Game.QuestController.VisualLock));
        // A player who closes the game before choosing does not have to pay again.
        _lake.Game.StepUntil(static () => Saved is { } saved && saved.stars.GetValue() == 1 && saved.quests.IsQuestCompleted("pier"));
        _lake.Wait(1);
        // The first look is shown as a preview before anything is chosen, and the old pier remains
        // until the choice is confirmed.
        Assert.Equal("hut old_pier pier_v1", _lake.Standing);
        _lake.Game.Tap("second");
        _lake.Wait(0.5f);
        Assert.Equal("hut old_pier pier_v2", _lake.Standing);
        _lake.Game.Tap("confirmChoice");

        // It opens again because the player can afford the next one.
        _lake.Game.StepUntil(static () => List != null);
        // The list first opens with the finished task still in it. During the next seconds that
        // row leaves and the one for the lamp becomes visible.
        Assert.Equal((true, false), (List!.GetTutorialElement("pier") != null, IsVisible("lamp")));
        _lake.Wait(4);
        Assert.Equal((false, true, true), (List!.GetTutorialElement("pier") != null, IsVisible("lamp"), IsFree));
        // The variant is counted from 0, so 1 is the second look, and the old pier is gone.
        Assert.Equal(("hut pier_v2", 1), (_lake.Standing, User.worldState.GetCurrentTerritory().SelectedVariants["pier"]));
    }

    [Fact]
    public void All_remaining_tasks_can_be_completed_at_once()
    {
        string? finished = null;
        User.LocationCompleted += territory => finished = territory;
        User.stars.Add(4, RewardSource.NONE);
        Open();
        Pay("complete_all");
        // No look is asked for on this way, so the pier gets its first one. Both tasks cost 2 + 1
        // = 3 stars, which leaves 1 of 4.
        _lake.Game.StepUntil(() => finished != null);
        Assert.Equal(("lake", 1, "hut pier_v1 lamp"), (finished, User.stars.GetValue(), _lake.Standing));
        _lake.Game.StepUntil(static () => IsFree);
    }

    [Fact]
    public void Without_enough_stars_the_player_sees_where_to_get_them_and_nothing_changes()
    {
        Open();
        Pay("pier");
        // The player has no stars. The window about getting more takes the place of the list, and
        // nothing may remain locked.
        _lake.Wait(1);
        Assert.Equal((true, false, true), (Views.IsShowing(Window.MoreStar), Views.IsShowing(Window.QuestsOrganizerWindow), IsFree));
        Views.Hide(Window.MoreStar);
        _lake.Wait(1);

        User.stars.Add(2, RewardSource.NONE);
        Open();
        Pay("pier");
        Assert.False(IsFree);
        // The button is pressed and not released, and the clock runs at double speed meanwhile.
        Hold("holdButton");
        _lake.Wait(0.3f);
        Assert.Equal(2, _lake.Game.Engine.Clock.Scale);
        // Takes a star away during the payment, so that the 2 stars needed are no longer there.
        // The task must stay active, the remaining star must be kept, and the clock and all locks
        // must return to normal although the button is still held.
        User.stars.Spend(1, 0f);
        _lake.Wait(2);
        Assert.Equal(1, _lake.Game.Engine.Clock.Scale);
        Assert.Equal((false, true, 1, true), (Views.IsShowingAnyWindow, IsFree, User.stars.GetValue(), User.quests.IsQuestActive("pier")));
    }

    /// <summary>
    /// The limit is the 3 stars that all tasks cost together, and it has to be crossed by the
    /// change itself. From 2 to 4 crosses it, 2 to 2 stays below, and 3 to 5 starts with enough
    /// already.
    /// </summary>
    [Theory]
    [InlineData(2, 2, false)]
    [InlineData(2, 4, true)] // three would have been enough
    [InlineData(3, 5, false)]
    public void The_list_opens_when_the_player_can_afford_all_tasks(int before, int after, bool opens)
    {
        User.stars.Add(before, 0f);
        // Adding the first stars may have queued the action itself, so it is removed to measure
        // the second change alone.
        ActionSystemController.RemoveAction(Priority.OrganizerOpenWindow);
        User.stars.Add(after - before, 0f);
        Assert.Equal(opens, ActionSystemController.HasAction(Priority.OrganizerOpenWindow));
    }

    [Fact]
    public void Won_levels_open_the_list_or_remind_of_it()
    {
        var organizer = Game.QuestsOrganizerController;
        Assert.False(Win(1));
        Assert.True(Win(2));
        // Two stars pay for the pier but stay below the 3 that would open the list for all tasks.
        User.stars.Add(2, 0f);
        Win(4);
        Assert.False(organizer.IsTutorialStartConditionTrue("reminderRequired"));
        Win(5);
        Assert.True(organizer.IsTutorialStartConditionTrue("reminderRequired"));
        // Marks the reminder as used. Level 7 does not bring it back, but level 8 does, three
        // levels after the one at 5.
        organizer.NeedTriggerRepeatableTutorialEvent = false;
        Win(7);
        Assert.False(organizer.NeedTriggerRepeatableTutorialEvent);
        Win(8);
        Assert.True(organizer.NeedTriggerRepeatableTutorialEvent);

        // Removes an action left by an earlier level first, so the result speaks for this level
        // alone.
        static bool Win(int level)
        {
            ActionSystemController.RemoveAction(Priority.OrganizerOpenWindow);
            User.gameData!.MaxCompletedMatch3Level = level;
            return ActionSystemController.HasAction(Priority.OrganizerOpenWindow);
        }
    }

    [Fact]
    public void The_list_does_not_open_a_second_time_for_players_who_have_opened_it()
    {
        User.gameData!.MaxCompletedMatch3Level = 2;
        Assert.True(ActionSystemController.HasAction(Priority.OrganizerOpenWindow));
        // Opening the list by hand also has to remove the action that is still queued, or the list
        // would come up again later.
        Open();
        Assert.Equal((true, false), (List != null, ActionSystemController.HasAction(Priority.OrganizerOpenWindow)));
    }

    /// <summary>
    /// The list must be open and contain the row. A row can exist without being visible, as the
    /// lamp's does at first.
    /// </summary>
    static bool IsVisible(string row) => List!.GetTutorialElement(row)!.Require<BaseQuestOrganizerPresenter>().IsVisible;

    [Fact]
    public void An_advert_pays_once_when_it_has_ended()
    {
        var coins = new RewardModel { rewards = [new MoneyRewardItem { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, 10) }] };
        RunningGame.System.SystemModel.ADConfig = new ADConfig
        {
            AdAvailable = true,
            Placements = [new OrganizerAdData { Type = AdPlacementType.Organizer, PlacementActive = true, DayWatchLimit = -1, RewardModel = coins }],
        };
        // The advert configuration is set before the sample adverts join, and the list is opened
        // after the join has completed.
        var joining = SampleAdverts.Join(RunningGame.System);
        _lake.Game.StepUntil(() => joining.IsCompleted);
        Open();
        Pay("Ad");
        Pay("Ad");
        // The reward is not given for the tap itself. After the advert the 300 coins become 310
        // and not 320, so the second tap has not been paid as well.
        Assert.Equal(300, User.money.GetValue(MoneyData.Types.Hard));
        _lake.Wait(SampleAdverts.Length + 1);
        Assert.Equal((310, true), (User.money.GetValue(MoneyData.Types.Hard), IsFree));
        Assert.Null(List);
    }

    /// <summary>
    /// The wait lets the window finish opening, so that its rows can be tapped. Pay relies on this,
    /// because it uses List without a check.
    /// </summary>
    void Open()
    {
        Views.Show(Window.QuestsOrganizerWindow);
        _lake.Wait(1.5f);
    }

    /// <summary>
    /// Input is reported in screen coordinates, so the place of the element is converted by the
    /// main camera. The pointer moves there before it goes down, and no release follows, so the
    /// element stays held.
    /// </summary>
    void Hold(string element)
    {
        var place = _lake.Game.Engine.Renderer.MainCamera!.WorldToScreen(_lake.Game.Find(element)!.Position);
        foreach (var kind in new[] { InputKind.Move, InputKind.Down }) _lake.Game.Engine.Input.Report(new InputEvent(kind, place));
    }

    /// <summary>
    /// Taps the place of the row's button and does not wait for the outcome, which lets a test tap
    /// twice in a row or look at the locked state.
    /// </summary>
    void Pay(string row) => _lake.Game.Tap(List!.GetTutorialElement(row)!.Require<BaseQuestOrganizerPresenter>().ButtonObj.Position);
}
