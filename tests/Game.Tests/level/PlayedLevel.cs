using System.Numerics;
using engine.scene;
using engine.tasks;
using match3.control;
using match3.model;
using model.config;
using model.content;
using model.content.boosters;
using model.user;
using samples;
using views;

namespace tests.level;

/// <summary>A complete level for a new player, from its loading screen on, with its panels and windows.</summary>
sealed class PlayedLevel : IDisposable
{
    /// <summary>Three colours, in which any move makes a match.</summary>
    public const string Easy = "moves 20\ncolors grv\ngoals g 3\nboard\n  . . . . .\n  . . . . .\n  . . . . .\n  . . . . .\n  . . . . .\n";

    public static readonly string Endless = Easy.Replace("g 3", "g 900"), Hopeless = Endless.Replace("moves 20", "moves 1"),
        Rich = Easy.Replace("  . . . . .\n", "  * . . . -\n");

    readonly RunningGame _game = new();

    public PlayedLevel(string level = Easy)
    {
        foreach (string folder in new[] { "level", "hud", "shop", "rewards", "spares" })
            foreach (var (name, view) in AuthoredViews.FindAll(folder)) _game.Content["gui", name] = view;
        foreach (var (name, view) in AuthoredViews.FindAll("gamefield")) _game.Content["gamefield", name] = view;
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(
            new SystemModel { Match3Levels = new() { Quantity = 1 }, Balance = Balance, LivesModel = Lives, Boosters = Boosters });
        foreach (string record in new[] { "state", "stateRaw" })
            _game.Content["configs", record] = File.ReadAllText(AuthoredViews.FindFile($"records/{record}.json"));
        _game.Content["", "Levels/1.json"] = Compile(level);
        _game.Begin();
        _game.Content["core", "Match3"] = AuthoredViews.Find("Match3");
        StepUntil(() => IsPlaying);
    }

    /// <summary>A level gives 10 coins, and five more moves cost 100.</summary>
    static BalanceModel Balance => new()
    {
        Match3LevelWithoutStartWindow = 100,
        SimpleLevelReward = 10, CoinsForMoves = 1,
        MovesPrices =
        [
            new() { price = new MoneyData(MoneyData.Types.Hard, 100),
                RewardModel = new() { rewards = [new MovesRewardItem { type = RewardType.moves, count = 5 }] } },
        ],
    };

    static LivesModel Lives => new()
    {
        Lives = { [LifeDataType.Default] = new LifeModel
        {
            MaxLives = 5, LivesRechargeTime = 1_800_000, RestoreLivesPrice = new() { price = new MoneyData(MoneyData.Types.Hard, 100) },
        } },
    };

    /// <summary>Three of each cost 100. All but the shaker are available from the first level on.</summary>
    static BoostersModel Boosters => new()
    {
        GamefieldBoosters =
        [
            .. from type in Enum.GetValues<TYPE>()
               where type != TYPE.NONE
               select new GamefieldBoosterModel
               {
                   type = type, amountInPack = 3, price = new MoneyData(MoneyData.Types.Hard, 100), match3LevelToUnlock = type == TYPE.BOOSTER_3 ? 10 : 1,
               },
        ],
        // A line, a bomb and a crystal ball.
        StartBoosters = [Brings(TYPE.BOOSTER_1, 64, fromLevel: 1), Brings(TYPE.BOOSTER_2, 32, fromLevel: 1), Brings(TYPE.BOOSTER_3, 96, fromLevel: 10)],
    };

    static StartBoosterModel Brings(TYPE booster, uint piece, int fromLevel) => new()
    {
        type = booster, generate = [new() { type = piece, count = 1 }], amountInPack = 3, price = new MoneyData(MoneyData.Types.Hard, 100),
        match3LevelToUnlock = fromLevel,
    };

    public engine.Engine Engine => _game.Engine;
    public string Log => _game.LogText;

    /// <summary>Number of nodes and of running animations.</summary>
    public (int Nodes, int Tweens) Remains => (Count(Engine.Root), Engine.Tweens.Count);

    public bool IsPlaying => Screen is { LogicController.Status: GameStatus.PLAY };

    public static GameFieldComponentController? Screen =>
        RunningGame.System.ViewManager.GetSceneController<GameFieldComponentController>() is { Exists: true } screen ? screen : null;

    public static string Compile(string level)
    {
        var (json, mistakes) = LevelText.Compile(level);
        Assert.Empty(mistakes);
        return json;
    }

    /// <summary>Adds a bot that plays the level.</summary>
    public LevelBot Play() => new Node("bot", Engine.Root).Add(new LevelBot { Rest = 0 });

    public void Step(int frames = 1) => _game.Step(frames);

    /// <inheritdoc cref="SteppedGame.StepUntil"/>
    public void StepUntil(Func<bool> condition) => _game.StepUntil(condition);

    /// <inheritdoc cref="SteppedGame.StandUntil"/>
    public void StandUntil(Func<bool> condition) => _game.StandUntil(condition);

    /// <summary>Opens the player's level from the world.</summary>
    public void Open()
    {
        RunningGame.System.GameController.StartPlayController.TryStartMatch3().Forget();
        StepUntil(static () => Screen != null);
    }

    /// <summary>Goes to the world as soon as possible, and waits until the board is no longer in use.</summary>
    public void Leave()
    {
        StepUntil(static () =>
        {
            if (RunningGame.System.ViewManager.CurrentScene == Scene.World) return true;
            RunningGame.System.ViewManager.SwitchScene(Scene.World);
            return false;
        });
        Step(60 * 15);
    }

    public void Tap(string element) => _game.Tap(element);

    public void Tap(int cell)
    {
        var place = GameFieldGeometricUtil.IndexToPosition(cell, false, false);
        _game.Tap(Screen!.ToWorld(new Vector2(place.X, place.Y)));
    }

    public void PressEscape() => _game.PressEscape();

    /// <summary>Waits for a window, and taps a button that closes it.</summary>
    public void Tap(Window window, string button)
    {
        StepUntil(() => RunningGame.System.ViewManager.IsShowing(window));
        Step(60);
        _game.Tap(button);
        StepUntil(() => !RunningGame.System.ViewManager.IsShowing(window));
    }

    /// <summary>Waits for the rewards window, and collects the rewards.</summary>
    public void Collect()
    {
        StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.RewardsWindow));
        Step(200);
        _game.Tap(RunningGame.System.ViewManager.Get<BaseUIController>(Window.RewardsWindow)!.Node.Position);
        StepUntil(static () => !RunningGame.System.ViewManager.IsShowing(Window.RewardsWindow));
    }

    public void Dispose() => _game.Dispose();

    static int Count(Node node) => 1 + node.Children.Sum(Count);
}
