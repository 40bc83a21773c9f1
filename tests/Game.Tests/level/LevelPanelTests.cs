/*
 * Drives the boosters, moves counter, goals and settings beside the board through taps, steps of
 * the engine and direct changes to the user's data, then reads the result from the panels and the
 * model. Each test owns a PlayedLevel, and most step 60 frames before they touch anything. Labels
 * may trail the model by some frames, so the number of steps between a change and its check is
 * part of what is tested.
 */
using engine.text;
using level.panels;
using model.config;
using model.user;
using BoosterType = model.content.boosters.TYPE;

namespace tests.level;

/// <summary>The panels next to the board.</summary>
public sealed class LevelPanelTests
{
    /// <summary>
    /// Tap finds a button by the name of its node, which for boosters is the name of the enum
    /// member.
    /// </summary>
    const string Hammer = nameof(BoosterType.BOOSTER_1), Shaker = nameof(BoosterType.BOOSTER_3);

    static UserData User => RunningGame.System.User;
    static int Money => User.money.GetValue(MoneyData.Types.Hard);
    /// <summary>
    /// Returns the user's own stock entry, so setting its value changes what the panel offers.
    /// </summary>
    static GameFieldUserBoosterData Hammers => User.boosters.Find(static stock => stock.type == BoosterType.BOOSTER_1)!;

    static BoosterPresenter Button(BoosterType type) => RunningGame.System.ViewManager
        .Get<Match3BoostersPanelController>(UiPanel.Match3BoostersPanel)!.GetButton(type).Require<BoosterPresenter>();

    [Fact]
    public void A_booster_is_used_up_and_bought_again_until_the_money_is_gone()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Step(60);
        Hammers.value = 1;
        level.Tap(Hammer);
        Assert.Equal(BoosterPresenter.State.Selected, Button(BoosterType.BOOSTER_1).CurrentState);
        // Cell 0 is the target on which the selected hammer is used.
        level.Tap(0);
        level.StepUntil(static () => Hammers.value == 0);
        Assert.Equal(BoosterPresenter.State.Spent, Button(BoosterType.BOOSTER_1).CurrentState);
        // The board must come to rest before the next tap, as the hammer's effect may still be
        // running.
        level.StepUntil(static () => PlayedLevel.Screen!.LogicController.FieldIsStatic());

        // With an empty stock the same button opens the purchase window instead of selecting.
        // Buying brings three hammers and leaves 200 coins.
        level.Tap(Hammer);
        level.Tap(Window.BoosterPurchase, "buyBoosterButton");
        level.Collect();
        level.Step(60);
        Assert.Equal((200, 3, 3), (Money, Hammers.value, Button(BoosterType.BOOSTER_1).Amount));

        // Brings the money from 200 down to 50, which is too little for another purchase: the bank
        // opens, and neither money nor stock changes.
        User.money.SpendMoney(new MoneyData(MoneyData.Types.Hard, 150), 0);
        Hammers.value = 0;
        level.Tap(Hammer);
        level.Tap(Window.BoosterPurchase, "buyBoosterButton");
        level.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.Bank));
        Assert.Equal((50, 0), (Money, Hammers.value));
    }

    [Fact]
    public void A_selected_booster_is_put_back_when_falling_pieces_win_the_level()
    {
        // Lowers the goal from three pieces to one, so that a single activation is enough to win.
        using var level = new PlayedLevel(PlayedLevel.Rich.Replace("g 3", "g 1"));
        level.Step(60);
        level.Tap(Hammer);
        // Goes straight to the board's controller, because level.Tap(0) would use up the selected
        // hammer.
        PlayedLevel.Screen!.LogicController.AttackOnTap(0);
        level.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.Match3WinSplashWindow));
        Assert.Equal(BoosterPresenter.State.Default, Button(BoosterType.BOOSTER_1).CurrentState);
        Assert.Empty(RunningGame.System.ViewManager.InputBlockers());
    }

    [Theory]
    [InlineData("", BoosterType.NONE)]
    [InlineData("tutorial\n  choose BOOSTER_1 text tutor_hammer\n  use a1 text tutor_hammer_use\n", BoosterType.BOOSTER_1)]
    public void Escape_and_windows_put_a_selected_booster_back_unless_a_tutorial_needs_it(string tutorial, BoosterType expected)
    {
        using var level = new PlayedLevel($"{PlayedLevel.Endless}\n{tutorial}");
        // Waits for the tutorial only if the level text has one; otherwise the condition is that
        // none is active.
        level.StepUntil(() => PlayedLevel.Screen!.IsTutorialActive == (tutorial != ""));
        level.Step(60);
        level.Tap(Hammer);
        Assert.Equal(BoosterType.BOOSTER_1, GetSelected());
        level.PressEscape();
        Assert.Equal(expected, GetSelected());

        // Without a tutorial Escape has put the hammer back, so it is selected again. In a
        // tutorial it is still selected and needs no tap.
        if (expected == BoosterType.NONE) level.Tap(Hammer);
        RunningGame.System.ViewManager.Show(Window.QuitLevelWindow);
        Assert.Equal(expected, GetSelected());

        static BoosterType GetSelected() => PlayedLevel.Screen!.LogicController.InputController.ActivatedBooster;
    }

    [Fact]
    public void Moves_count_down_one_by_one_and_those_bought_before_a_break_are_added()
    {
        using var level = new PlayedLevel();
        level.Step(60);
        var views = RunningGame.System.ViewManager;
        Assert.Equal("20", Text("movesCounter"));
        User.LevelData!.MovesCount = 17;
        var shown = new List<string>();
        // The model drops from 20 to 17 at once, but the label goes down by one at a time: 19
        // right away, 18 after 7 frames, 17 after 14, and then it stays.
        for (int i = 0; i < 5; i++)
        {
            shown.Add(Text("movesCounter"));
            level.Step(7);
        }
        Assert.Equal(["19", "18", "17", "17", "17"], shown);

        // Restored moves are taken over when the panel is shown again: 17 + 3 gives 20, and the
        // stored 3 is cleared so that it cannot be added twice.
        User.restoredMovesCount = 3;
        views.Hide(UiPanel.Match3GoalsPanel, instant: true);
        views.Show(UiPanel.Match3GoalsPanel);
        level.Step(40);
        Assert.Equal(("20", "+3"), (Text("movesCounter"), Text("addMovesCounter")));
        Assert.Equal((20, 0), (PlayedLevel.Screen!.LogicController.LogicCore.MovesCount, User.restoredMovesCount));
        level.Step(60);
        User.LevelData.MovesCount = 22;
        // An increase is shown at once, without a step in between, unlike the countdown above.
        Assert.Equal("22", Text("movesCounter"));

        string Text(string label) => level.Engine.Root.FindActive(label)!.Require<Label>().Text;
    }

    [Fact]
    public void A_goal_counts_pieces_when_they_arrive_and_is_marked_when_it_is_reached()
    {
        using var level = new PlayedLevel();
        level.Step(60);
        var (goal, shown) = (User.LevelData!.goals[0], level.Engine.Root.FindActive("goalsPanel")!);
        // The pieces take half a second, about 30 frames, to arrive. After 15 frames the label
        // still says 3; after 45 it says 1.
        goal.Reach(2, 0.5f, null);
        level.Step(15);
        Assert.Equal("3", shown.FindActive("counter")!.Require<Label>().Text);
        level.Step(30);
        Assert.Equal("1", shown.FindActive("counter")!.Require<Label>().Text);
        Assert.Null(shown.FindActive("completedImage"));
        // More pieces than the one still missing, without delay: the mark replaces the counter in
        // the same frame.
        goal.Reach(4, 0, null);
        Assert.Null(shown.FindActive("counter"));
        Assert.NotNull(shown.FindActive("completedImage"));
    }

    [Fact]
    public void The_settings_unfold_switch_the_sounds_and_lead_out_of_the_level()
    {
        using var level = new PlayedLevel();
        level.Step(60);
        level.Tap("settingsButton");
        level.Step(30);
        level.Tap("toggle");
        // Only the music goes off; the sound effects keep their own setting.
        Assert.Equal((false, true), (User.isActiveMusic, User.isActiveSFX));
        level.Tap("quitLevelButton");
        Assert.True(RunningGame.System.ViewManager.IsShowing(Window.QuitLevelWindow));
    }
}
