/*
 * Plays the dress-up game from the home scene to its prize or its retry window. The constructor
 * fills the content with the real configuration and views and starts the game; ComeHome, Enter and
 * Choose then lead to the state a test needs. Progress lives in the mini-game controller and in
 * the user's data, and the tests compare both with the windows on show. Animations take time, so
 * the steps wait for a window or let a number of frames pass before the next tap.
 */
using System.Numerics;
using minigames;
using minigames.dressup;
using model.config;
using model.content;
using model.user;
using views;

namespace tests.minigames;

/// <summary>The concert, with the game's own configuration and views.</summary>
public sealed class DressUpTests : IDisposable
{
    const string Id = "dressup_concert";

    readonly RunningGame _game = new();

    public DressUpTests()
    {
        _game.Content["", $"MiniGames/{Id}.json"] = File.ReadAllText(AuthoredViews.FindFile($"minigames/{Id}.json"));
        foreach (string group in new[] { "minigame_dressup", "minigame_dressup_scene" })
            foreach (var (name, view) in AuthoredViews.FindAll(group)) _game.Content[group, name] = view;
        foreach (string name in new[] { nameof(Window.RewardsWindow), nameof(UiPanel.PlayButtonContainer), nameof(UiPanel.PlayButton) })
            _game.Content["gui", name] = AuthoredViews.Find(name);
        // Offers the mini-game for levels 44 to 120 of 200. The tests rely on these bounds: 43 and
        // 121 lie just outside, while 50 lies well within. All content is registered before Start
        // is called.
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 200 },
            MiniGamesModel = new()
            {
                IsActive = true,
                MiniGames = [new() { Id = Id, ConfigName = Id, Type = MiniGamesType.DressUp, StartLevel = 44, EndLevel = 120, IsActive = true }],
            },
        });
        _game.Start();
    }

    static ViewManager Views => RunningGame.System.ViewManager;
    static UserData User => RunningGame.System.User;
    static GameController Controllers => RunningGame.System.GameController;
    static MiniGamesController MiniGames => Controllers.MiniGamesController;
    static DressUpMiniGameSceneController Stage => Views.GetSceneController<DressUpMiniGameSceneController>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_game_replaces_the_next_level_within_its_range_of_levels()
    {
        ComeHome(43);
        Assert.Equal((false, null), (MiniGames.HasActiveMiniGame(), MiniGames.FindPlayButton()));
        ComeHome(44);
        Assert.Equal("DressUpPlayButton", MiniGames.FindPlayButton()?.ButtonName);
        var playing = Controllers.StartPlayController.TryStartMatch3();
        // Starting a match opens the mini-game's start window instead. Closing that window must
        // not use up the offer.
        _game.StepUntil(() => playing.IsCompleted);
        Assert.True(Views.IsShowing(Window.DressUpStartWindow));
        _game.Step(60);
        _game.Tap("closeButton");
        _game.Step(60);
        Assert.True(MiniGames.HasActiveMiniGame());

        User.gameData!.MaxCompletedMatch3Level = 121;
        // The level is changed without a visit home, and the question itself must already give the
        // new answer. The tuple is evaluated from left to right, so the list of completed games is
        // read after that call.
        Assert.Equal((false, Id), (MiniGames.HasActiveMiniGame(), Assert.Single(User.MiniGamesData.Completed)));
        // Level 50 is within the range again, but a completed game must not come back.
        ComeHome(50);
        Assert.False(MiniGames.HasActiveMiniGame());
    }

    [Fact]
    public void Three_good_choices_of_four_win_the_prize_once()
    {
        int money = User.money.GetValue(MoneyData.Types.Hard);
        Enter();
        // One wrong choice of four is still a win; the test below covers one right choice of four,
        // which is not.
        foreach (bool isRight in new[] { true, false, true, true }) Choose(isRight);
        _game.StepUntil(static () => Views.IsShowing(Window.DressUpOutroPreview));
        _game.Step(120);
        // The player may close the game here.
        Assert.Equal(money + 150, User.money.GetValue(MoneyData.Types.Hard));
        _game.Tap("frame");
        _game.StepUntil(static () => Views.IsShowing(Window.RewardsWindow));
        // Taps once per check until the home scene is back, as the rewards may need several taps.
        _game.StepUntil(() =>
        {
            _game.Tap(Vector2.Zero);
            return Views.CurrentScene == Scene.World;
        });
        _game.Step(10);
        Assert.Equal((0, Id), (MiniGames.GetControllers().Count, Assert.Single(User.MiniGamesData.Completed)));
        Assert.Empty(User.MiniGamesData.Active);
    }

    [Fact]
    public void The_stage_is_kept_when_the_player_leaves_it_briefly_and_restarted_after_a_failure()
    {
        Enter();
        Choose(isRight: true);
        _game.StepUntil(static () => Views.IsShowing(UiPanel.DressUpChoosePanel));
        _game.Step(30);
        // Selects a variant without confirming it. The accept button expected after the return
        // shows that this selection was kept along with the step and the success count.
        _game.Tap("Variant_2");
        Views.Show(Window.DressUpRetryWindow);
        _game.Step(60);
        Assert.False(Views.IsShowing(UiPanel.DressUpChoosePanel));
        _game.Tap("closeButton");
        _game.StepUntil(static () => Views.IsShowing(UiPanel.DressUpChoosePanel));
        Assert.Equal((1, 1, true), (Game.Data.CurrentStep, Game.Data.SuccessCount, Stage.NeedShowAcceptButton));

        // With the first right choice this makes one success in four steps, which leads to the
        // retry window instead of the prize.
        for (int i = 0; i < 3; i++) Choose(isRight: false);
        _game.StepUntil(static () => Views.IsShowing(Window.DressUpOutroPreview));
        _game.Step(120);
        _game.Tap("frame");
        _game.StepUntil(static () => Views.IsShowing(Window.DressUpRetryWindow));
        _game.Step(60);
        // After a failure the window offers no way to close it, unlike the one shown above in the
        // middle of the game.
        Assert.Null(_game.Find("closeButton"));
        _game.Tap("retryButton");
        _game.StepUntil(static () => Views.IsShowing(Window.DressUpIntroPreview));
        Assert.Equal((0, 0), (Game.Data.CurrentStep, Game.Data.SuccessCount));
    }

    /// <summary>
    /// Exists just while the mini-game runs; after a win the list of controllers is empty.
    /// </summary>
    static DressUpMiniGameController Game => MiniGames.GetController<DressUpMiniGameController>()!;

    void ComeHome(int level)
    {
        User.gameData!.MaxCompletedMatch3Level = level;
        // The restart is forced so that the home scene is built anew for the changed level even if
        // it is already showing.
        var showing = Views.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
        _game.Step(10);
    }

    void Enter()
    {
        // Level 50 puts the player inside the range in which the mini-game is offered.
        ComeHome(50);
        Views.SwitchScene(Scene.DressUpMiniGame);
        _game.StepUntil(static () => Views.IsShowing(Window.DressUpIntroPreview));
        _game.Step(120);
        _game.Tap("frame");
        _game.StepUntil(static () => Views.IsShowing(UiPanel.DressUpChoosePanel));
    }

    /// <summary>Completes when the character has finished speaking.</summary>
    void Choose(bool isRight)
    {
        // The index must be the variant's place among all variants of the step, so numbers are
        // given before the search. First throws if the step has no variant of the wanted kind. The
        // choice is confirmed on the stage directly, without taps on the panel.
        var (index, variant) = Game.GetCurrentStep().Variants.Index().First(entry => entry.Item.CorrectVariant == isRight);
        Stage.ConfirmVariantClick(variant, index);
        _game.Step(160);
    }
}
