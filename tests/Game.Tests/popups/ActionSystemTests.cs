/*
 * Queues actions that open windows and checks when, and in which order, the action system runs
 * them. Each test adds actions by priority, moves the game to a scene and steps it, while the
 * constructor's subscription to WindowShowing records the windows in _shown. The tests then
 * compare that list with the expected order. Actions go into a static controller, while the views
 * and scenes are reached through the running game.
 */
using model.config;
using popups;
using tests.views;
using views;

namespace tests.popups;

/// <summary>Windows that open automatically.</summary>
public sealed class ActionSystemTests : IDisposable
{
    static readonly Window[] Windows = [Window.Settings, Window.Bank, Window.RateUs, Window.LivesRestore, Window.RewardsWindow];

    readonly RunningGame _game = new();
    readonly List<Window> _shown = [];

    public ActionSystemTests()
    {
        // Gives a test view to every window used here, before the game starts.
        foreach (var window in Windows) _game.Content["gui", window.ToString()] = TestView.Create(window.ToString());
        _game.Start();
        Views.WindowShowing += _shown.Add;
    }

    static ViewManager Views => RunningGame.System.ViewManager;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Windows_open_one_by_one_while_the_player_is_in_the_world()
    {
        Add(Priority.RateUs, Window.RateUs);
        // Bank is added after RateUs but opens first, so priority decides and not the order of
        // adding.
        Add(Priority.DailyBonusShowWindow, Window.Bank);
        Add(Priority.RateUs, Window.Settings);
        // An action that throws must not stop the ones behind it; its exception is looked up in
        // the log at the end.
        ActionSystemController.AddAction(Priority.StateConflict, static _ => throw new InvalidOperationException("no window"), blockByLimit: false);
        _game.Step(120);
        Assert.Empty(_shown);

        GoToWorld();
        _game.StepUntil(() => _shown.Count > 0);
        _game.Step(120);
        Assert.Equal([Window.Bank], _shown);

        // The pause begins when the window is closed.
        Views.Hide(Window.Bank);
        _game.StepUntil(static () => !Views.IsShowingAnyWindow);
        // After 22 steps the pause still holds, and 6 steps later the next window is there, so the
        // pause ends between steps 22 and 28.
        _game.Step(22);
        Assert.Single(_shown);
        _game.Step(6);
        Assert.Equal([Window.Bank, Window.RateUs], _shown);
        Assert.Contains("Action system exception!", _game.LogText);
    }

    [Fact]
    public void Nothing_opens_during_a_quest_or_in_other_scenes()
    {
        GoToWorld();
        var quests = RunningGame.System.GameController.QuestController;
        quests.SetQuestInProcessLock(true);
        Add(Priority.DailyBonusShowWindow, Window.Bank);
        _game.Step(60);
        Assert.Empty(_shown);
        // Time without focus does not count towards the pause. The lock is released while the game
        // is in the background, and the 60 steps spent there plus 40 after the return open
        // nothing; 20 more do.
        _game.Engine.Application.SetFocus(false);
        quests.SetQuestInProcessLock(false);
        _game.Step(60);
        _game.Engine.Application.SetFocus(true);
        _game.Step(40);
        Assert.Empty(_shown);
        _game.Step(20);
        Assert.Equal([Window.Bank], _shown);
    }

    [Fact]
    public void Rewards_that_wait_are_not_discarded()
    {
        GoToWorld();
        foreach (var window in new[] { Window.Bank, Window.RewardsWindow, Window.Settings }) Views.Show(window);
        // Bank is already showing while the other two wait. Clearing the queue drops Settings but
        // keeps RewardsWindow, which opens once Bank is hidden.
        Views.ClearWindowsQueue();
        Views.Hide(Window.Bank);
        _game.Step(120);
        Assert.Equal([Window.Bank, Window.RewardsWindow], _shown);
    }

    [Fact]
    public void An_invitation_does_not_open_if_its_event_has_ended()
    {
        var isOver = false;
        // The condition reads the captured variable when the action is due, not when it is added,
        // so the change below still cancels it.
        ActionSystemController.AddAction(Priority.DailyBonusShowWindow, static _ => Views.Show(Window.Bank), blockByLimit: false, isWanted: () => !isOver);
        Add(Priority.RateUs, Window.RateUs);
        isOver = true;
        GoToWorld();
        _game.StepUntil(() => _shown.Count > 0);
        Assert.Equal([Window.RateUs], _shown);
    }

    [Fact]
    public void An_urgent_window_follows_the_previous_one_at_once()
    {
        GoToWorld();
        Views.Show(Window.Settings);
        Add(Priority.ConnectSuccess, Window.Bank, withoutDelay: true);
        Add(Priority.RateUs, Window.RateUs);
        _game.Step(60);
        Views.Hide(Window.Settings);
        _game.StepUntil(static () => !Views.IsShowing(Window.Settings));
        // Checked as soon as Settings is gone, with no further steps, so Bank did not wait for the
        // usual pause, and RateUs is still waiting.
        Assert.Equal([Window.Settings, Window.Bank], _shown);
    }

    [Fact]
    public void An_urgent_window_does_not_open_while_the_player_leaves_for_another_scene()
    {
        GoToWorld();
        Views.Show(Window.Settings);
        Add(Priority.ConnectSuccess, Window.Bank, withoutDelay: true);
        _game.Step(60);
        // Hidden panels stand for the departure to another scene. The urgent action is kept
        // meanwhile and runs after they return.
        Views.ShowPanels = false;
        Views.Hide(Window.Settings);
        _game.StepUntil(static () => !Views.IsShowing(Window.Settings));
        Assert.Equal([Window.Settings], _shown);

        Views.ShowPanels = true;
        _game.StepUntil(() => _shown.Count > 1);
        Assert.Equal([Window.Settings, Window.Bank], _shown);
    }

    [Fact]
    public void Two_limited_windows_open_after_each_change_of_scene_but_none_on_the_first_visit_to_the_world()
    {
        // Gives each window its own priority, in the order of the array, so the expected lists can
        // be written as slices of it.
        for (int i = 0; i < Windows.Length; i++) Add(Priority.ChallengeLevelsComplete + i, Windows[i], isLimited: true);
        GoToWorld();
        _game.Step(120);
        Assert.Empty(_shown);

        GoToWorld();
        Close(2);
        _game.Step(120);
        Assert.Equal(Windows[..2], _shown);
        Assert.True(ActionSystemController.HasAction(Priority.MoneyboxMainWindow));
        // This is the priority of Windows[2], the next in line. With it removed, the following
        // visit continues with Windows[3].
        ActionSystemController.RemoveAction(Priority.MoneyboxMainWindow);

        GoToWorld();
        Close(1);
        Assert.Equal([.. Windows[..2], Windows[3]], _shown);
    }

    [Fact]
    public void Rewards_are_not_limited_and_leave_room_for_other_windows()
    {
        GoToWorld();
        Add(Priority.RaceFinish, Windows[0]);
        // The limited window stays closed on the first visit, while the unlimited reward beside it
        // opens.
        Add(Priority.ChallengeLevelsComplete, Windows[1], isLimited: true);
        Close(1);
        _game.Step(120);
        Assert.Equal(Windows[..1], _shown);

        Add(Priority.DashFinish, Windows[2]);
        GoToWorld();
        Close(2);
        // On the second visit the reward comes first and the limited window still gets its turn.
        Assert.Equal([Windows[0], Windows[2], Windows[1]], _shown);
    }

    /// <summary>
    /// The window travels as the action's argument, which lets the callback be static.
    /// </summary>
    static void Add(Priority priority, Window window, bool isLimited = false, bool withoutDelay = false) =>
        ActionSystemController.AddAction(priority, static window => Views.Show((Window)window!), window, isLimited, withoutDelay);

    void GoToWorld() => GoTo(Scene.World);

    void GoTo(Scene scene)
    {
        var showing = Views.Show(scene, needToRestartScene: true);
        // The scene task may finish while the loading screen still covers the world, so both are
        // awaited.
        _game.StepUntil(() => showing.IsCompleted && !RunningGame.System.LoaderController.IsShowed);
    }

    void Close(int count)
    {
        for (int i = 0; i < count; i++)
        {
            _game.StepUntil(static () => Views.IsShowingAnyWindow);
            Views.HideActiveWindow();
            // Waiting until the window is gone keeps the next round from counting the same window
            // twice.
            _game.StepUntil(static () => !Views.IsShowingAnyWindow);
        }
    }
}
