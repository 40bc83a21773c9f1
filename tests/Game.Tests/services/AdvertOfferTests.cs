/*
 * Drives the prelose, lives and bank windows frame by frame and checks when an advert is offered
 * and what it pays. The constructor configures the placements of the running game, empties the
 * purse and joins SampleAdverts, whose Result decides how an advert ends and whose Started counts
 * the adverts begun. Tests call Open to bring up a window, then Tap or Watch to press buttons, and
 * read the payment with Count. Game state is reached through the static RunningGame.System, so
 * _level must exist before the rest of the setup.
 */
using engine.input;
using engine.tasks;
using level;
using level.prelose;
using model.config;
using model.content;
using model.user;
using samples;
using server;
using services;
using tests.level;
using tests.server;
using views;

namespace tests.services;

/// <summary>The offers of an advert in a game whose provider has adverts. The player has no coins and a level with one move.</summary>
public sealed class AdvertOfferTests : IDisposable
{
    /// <summary>
    /// Three moves differ from the 4 of the middle placement and the 5 bought with coins, so a
    /// count shows where moves came from. The 100 coins are exactly the price of those 5.
    /// </summary>
    const int AdvertMoves = 3, AdvertCoins = 100;

    readonly PlayedLevel _level = new(PlayedLevel.Hopeless);
    /// <summary>
    /// Kept as a field because the placement list holds this same object: tests change its MinLevel
    /// and Cooldown after the game has been set up.
    /// </summary>
    readonly QuitLevelAdData _forMoves = new() { Type = AdPlacementType.QuitLevel, Moves = AdvertMoves, Cooldown = -1 };
    readonly SampleAdverts _adverts;

    public AdvertOfferTests()
    {
        var model = RunningGame.System.SystemModel;
        model.ADConfig = new ADConfig
        {
            AdAvailable = true,
            Placements =
            [
                _forMoves,
                new QuitLevelAdData { Type = AdPlacementType.QuitLevelMiddle, MinLevel = 30, Moves = 4, Cooldown = -1 },
                new LivesRestorePlacementData { Type = AdPlacementType.LivesRestore },
                new BankAdPlacementData { Type = AdPlacementType.BankPack, StandardPause = 900 },
            ],
        };
        foreach (var place in model.ADConfig.Placements) (place.PlacementActive, place.DayWatchLimit) = (true, -1);
        var coins = new MoneyRewardItem { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, AdvertCoins) };
        model.BankModel.Goods = [new BankGoods { PackId = "advert", RewardModel = new RewardModel { rewards = [coins] } }];
        model.BankModel.Orders = [new BankOrder { Conditions = [BankOrderType.adIsActive], Packs = ["Advertising"] }];
        // Spending the whole balance leaves 0, which the prelose window needs to offer its advert.
        User.money.SpendMoney(new MoneyData(MoneyData.Types.Hard, Money), 0);
        // Joining advances with the game's frames, so the task is stepped to completion before
        // Result is read.
        var joining = SampleAdverts.Join(RunningGame.System);
        _level.StepUntil(() => joining.IsCompleted);
        _adverts = joining.Result;
    }

    /// <summary>Each window with the button of its advert, and what one advert gives.</summary>
    public static TheoryData<Window, string, int> Offers => new()
    {
        { Window.PreloseWindow, "adsButton", AdvertMoves },
        { Window.LivesRestore, "onShowAd", 1 },
        { Window.Bank, "buyButton", AdvertCoins },
    };

    static UserData User => RunningGame.System.User;
    static ViewManager Views => RunningGame.System.ViewManager;
    static AdditionalLifeData Lives => User.additionalLives.GetLifeData(LifeDataType.Default);
    static int Money => User.money.GetValue(MoneyData.Types.Hard);

    public void Dispose() => _level.Dispose();

    [Theory, MemberData(nameof(Offers))]
    public void Only_an_advert_that_was_shown_with_a_reward_pays_and_two_taps_pay_once(Window window, string button, int reward)
    {
        Open(window);
        // Keeps the addresses so that the connection can be restored after the attempt without
        // servers, which must not start an advert.
        var servers = ServerAddresses.Current;
        ServedGame.Disconnect();
        Watch(button);
        Assert.Equal(0, _adverts.Started);
        ServerAddresses.Current = servers;

        // Neither a reward without a showing nor a showing without a reward pays, and the window
        // stays open for another try.
        foreach (var (shown, withReward) in new[] { (false, true), (true, false) })
        {
            _adverts.Result = new BaseAdResult(Loaded: true, shown, withReward);
            Watch(button);
            Assert.Equal((0, true), (Count(window), Views.IsShowing(window)));
        }

        _adverts.Result = new BaseAdResult(Loaded: true, Shown: true, WithReward: true);
        // The second tap and the closing button arrive in the same frame as the first tap. Started
        // must be 3, two unpaid adverts plus this one; a second tap that counted would make it 4.
        Watch(button, button, window == Window.PreloseWindow ? "giveUpButton" : "closeButton");
        Assert.Equal((3, reward), (_adverts.Started, Count(window)));
        Assert.Equal(window == Window.LivesRestore, Views.IsShowing(window));
    }

    /// <summary>A level that waits for moves shows its offer again, and continues with the reward. No other level starts.</summary>
    [Theory, MemberData(nameof(Offers))]
    public void An_advert_pays_even_if_its_window_goes_in_the_meantime(Window window, string button, int reward)
    {
        Open(window, isAboutToPlay: true);
        Tap(button);
        _level.StepUntil(() => _adverts.Started == 1);
        Views.Hide(window);
        // Runs 300 frames beyond the 60 for each unit of the advert's Length, so that the payment
        // and what follows it have happened.
        _level.Step(60 * (SampleAdverts.Length + 5));
        Assert.Equal(reward, Count(window));
        Assert.Equal((window == Window.PreloseWindow, false, true), (_level.IsPlaying, IsOffered(button), Views.GetInputEnabled()));
        Assert.DoesNotContain("Exception", _level.Log);
    }

    [Fact]
    public void A_level_that_ends_during_an_advert_gets_no_moves()
    {
        Open(Window.PreloseWindow);
        // Holds on to the attempt, because User.LevelData need not be this object after the level
        // has been left.
        var attempt = User.LevelData!;
        Tap("adsButton");
        _level.StepUntil(() => _adverts.Started == 1);
        _level.Leave();
        Assert.Equal((0, true), (attempt.PurchasedMovesCount, Views.GetInputEnabled()));
        Assert.DoesNotContain("Exception", _level.Log);
    }

    [Fact]
    public void Moves_are_offered_once_in_an_attempt_to_players_who_cannot_pay()
    {
        var prelose = RunningGame.System.GameController.PreloseController;
        // With 100 coins the player can pay for moves, so no advert is offered. Paying takes the
        // balance to 0, which makes the next offer possible.
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 100), RewardSource.NONE);
        Open(Window.PreloseWindow);
        Assert.False(IsOffered("adsButton"));
        _level.Tap(Window.PreloseWindow, "continueButton");
        Open(Window.PreloseWindow);
        Watch("adsButton");
        Assert.Equal((true, AdvertMoves, 1), (_level.IsPlaying, User.LevelData!.MovesCount, User.LevelData.MovesPurchaseCount));

        Open(Window.PreloseWindow);
        Assert.False(IsOffered("adsButton"));
        _level.Tap(Window.PreloseWindow, "giveUpButton");
        _level.Tap(Window.LevelFailed, "playButton");
        Open(Window.PreloseWindow);
        Assert.True(IsOffered("adsButton"));
        _forMoves.Cooldown = 1800;
        Assert.False(prelose.CheckAdAvailable());
    }

    [Fact]
    public void The_completed_levels_decide_how_many_moves_an_advert_gives()
    {
        (RunningGame.System.SystemModel.Match3Levels.Quantity, _forMoves.MinLevel) = (100, 12);
        // The placement with the highest MinLevel that has been reached wins: below 12 none
        // applies, 12 to 29 gives 3 moves, and from 30 the middle placement gives 4.
        foreach (var (completed, moves) in new (int, int?)[] { (11, null), (12, AdvertMoves), (29, AdvertMoves), (30, 4) })
        {
            User.MaxCompletedMatch3Level = completed;
            Assert.Equal(moves, PreloseController.GetRightPlacementState()?.GetModel()!.Moves);
        }
    }

    [Fact]
    public void A_life_is_offered_once_in_a_window_while_the_player_has_none()
    {
        Open(Window.LivesRestore);
        // The open window follows the number of lives. Zero comes last, so that the button is
        // there for the advert below.
        foreach (int lives in new[] { 1, 0 })
        {
            Lives.Value = lives;
            _level.Step(60);
            Assert.Equal(lives == 0, IsOffered("onShowAd"));
        }
        Watch("onShowAd");
        Lives.Value = 0;
        _level.Step(60);
        Assert.False(IsOffered("onShowAd"));

        // A player who was about to play starts the level with the new life.
        _level.Tap(Window.LivesRestore, "closeButton");
        // Not awaited, since the calls below step the frames in which the window opens and the
        // level starts.
        RunningGame.System.GameController.StartPlayController.TryStartMatch3().Forget();
        _level.Tap(Window.LivesRestore, "onShowAd");
        _level.StepUntil(() => _level.IsPlaying);
        Assert.Equal(1, Lives.Value);
    }

    [Fact]
    public void Coins_for_an_advert_buy_what_the_shop_was_opened_for_and_the_next_advert_has_to_wait()
    {
        Open(Window.PreloseWindow);
        // Without coins, this button leads to the bank. The advert's 100 coins go straight into 5
        // moves, hence the balance of 0 at the end.
        _level.Tap(Window.PreloseWindow, "continueButton");
        _level.Tap(Window.Bank, "buyButton");
        _level.Collect();
        _level.StepUntil(() => _level.IsPlaying);
        Assert.Equal((0, 5), (Money, User.LevelData!.MovesCount));
        Open(Window.Bank);
        Assert.False(IsOffered("buyButton"));
    }

    [Theory, MemberData(nameof(Offers))]
    public void The_provider_of_the_game_offers_nothing(Window window, string button, int _)
    {
        RunningGame.System.GameController.SetAdvertisingController(new MockAdvertisingController());
        Open(window);
        Assert.False(IsOffered(button));
    }

    /// <summary>Returns how much the player has of what the window sells.</summary>
    static int Count(Window window) => window switch
    {
        Window.PreloseWindow => User.LevelData!.MovesCount,
        Window.LivesRestore => Lives.Value,
        _ => Money,
    };

    /// <summary>Opens a window for a player who has run out of what it sells.</summary>
    void Open(Window window, bool isAboutToPlay = false)
    {
        if (window == Window.PreloseWindow)
        {
            // A bot uses up the moves. Its node goes once the window shows, so that later taps
            // come from the test alone.
            var bot = _level.Play();
            _level.StepUntil(static () => Views.IsShowing(Window.PreloseWindow));
            bot.Node.Destroy();
        }
        else
        {
            _level.Leave();
            Lives.Value = 0;
            if (window == Window.LivesRestore) Views.Show<LivesRestoreWindowController, bool>(window, isAboutToPlay);
            else Views.Show(window);
        }
        _level.Step(60);
    }

    bool IsOffered(string button) => _level.Engine.Root.FindActive(button) != null;

    /// <summary>Taps all buttons in the same frame.</summary>
    void Tap(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            var place = _level.Engine.Renderer.MainCamera!.WorldToScreen(_level.Engine.Root.FindActive(button)!.Position);
            foreach (var kind in new[] { InputKind.Move, InputKind.Down, InputKind.Up }) _level.Engine.Input.Report(new InputEvent(kind, place));
        }
        // Stepping starts after the last report; a step inside the loop would spread the taps over
        // several frames.
        _level.Step(2);
    }

    /// <summary>Taps, and waits until the advert has ended.</summary>
    void Watch(params string[] buttons)
    {
        Tap(buttons);
        // Input is blocked while an advert runs. If none starts, input is still enabled and the
        // wait ends at once.
        _level.StepUntil(static () => Views.GetInputEnabled());
        _level.Step(60);
    }
}
