using core;
using engine;
using engine.tasks;
using level;
using level.panels;
using match3.model;
using match3.rules;
using match3.rules.board;
using model.config;
using sound;

namespace match3.control;

/// <summary>The end of an attempt: a loss, or a win followed by magic time. All waiting stops with the attempt.</summary>
public sealed class LevelEnding(GameFieldLogicController game)
{
    /// <summary>Seconds for which the text over an opened safe is shown.</summary>
    const float SafeTextEffectDuration = 0.6f;

    /// <summary>Seconds in which the panels disappear.</summary>
    const float PanelsFadeTime = 0.4f;

    /// <summary>Seconds for which the coins for saved moves remain in view.</summary>
    const float PaymentPause = 0.4f;

    /// <summary>Windows that may be open when a level ends.</summary>
    static readonly Window[] WindowsOverBoard = [Window.BoosterPurchase, Window.PreloseWindow, Window.QuitLevelWindow, Window.Bank, Window.RewardsWindow];

    /// <summary>Time of the rules at which the last icon reaches its goal.</summary>
    double _goalReachTime;

    /// <summary>Whether the last move is rewarded with a MULTI. Set when that move comes.</summary>
    public bool MultiPreLoseActive { get; set; }

    /// <summary>Raised if that move did not win the level, with whether a MULTI was placed.</summary>
    public event Action<bool>? MultiPreLoseActivationResult;

    /// <summary>Coins for the remaining moves and specials.</summary>
    public int MagicTimeActivablesReward { get; private set; }

    static ISystemController SystemController => BaseController.SystemController;
    static BalanceModel Balance => SystemController.SystemModel.Balance;
    GameFieldLogicCore Core => game.LogicCore;

    public async Task StopAndWinGame()
    {
        Core.StopGame();
        // Process what the board has already requested. After that, nothing must reach the finished level.
        await Wait.NextFrame(game.AttemptEnd);
        game.StopListening();
        Engine.Current.Clock.Scale = 1;
        game.Screen!.WinGame();
    }

    /// <summary>Resets everything for a new attempt.</summary>
    internal void Reset()
    {
        _goalReachTime = 0;
        MagicTimeActivablesReward = 0;
        MultiPreLoseActive = false;
    }

    /// <summary>Delays the end of the attempt until an icon has reached its goal.</summary>
    public void GoalReachDelay(float delay) => _goalReachTime = Math.Max(_goalReachTime, Core.ActualTime + delay);

    /// <summary>Skips the rest of magic time, and ends the level after the given number of seconds.</summary>
    public async Task SkipMagicTime(float duration)
    {
        if (game.Status is not (GameStatus.PLAY or GameStatus.MT)) return;
        game.Status = GameStatus.END;
        await Wait.Seconds(duration, game.AttemptEnd);
        await StopAndWinGame();
    }

    /// <summary>Called when the board has come to rest and the attempt is won or lost.</summary>
    internal async Task CheckGameEnd()
    {
        // Skipping magic time has already ended the level, but the board still comes to rest.
        if (game.Status == GameStatus.END) return;
        game.EndPendingBooster();
        var views = SystemController.ViewManager;
        foreach (var window in WindowsOverBoard)
            if (views.IsShowing(window)) views.Hide(window);
        if (game.Status == GameStatus.PLAY || game.Level!.isBonus)
            await Wait.Seconds(Math.Max(0.1, _goalReachTime - game.GamefieldTime), game.AttemptEnd);

        if (Core.GameEndResult == LevelData.END_RESON.LOSE) await Lose();
        else if (VersionOrigin.IsPlayTestVersion() || TestSwitches.Current.DebugMode) await EndGame();
        else if (game.Status == GameStatus.PLAY) Celebrate();
        else if (GetMagicTimeActivablesReward() is > 0 and var reward)
        {
            MagicTimeActivablesReward += reward;
            Core.ContinueFromMagicTimeState();
        }
        else await EndGame();
    }

    /// <summary>Returns the coins for a special that magic time activates.</summary>
    internal int MagicTimeActivableReward(GameFieldChipData.TYPE type) => type switch
    {
        GameFieldChipData.TYPE.BOMB => Balance.CoinsForBomb,
        GameFieldChipData.TYPE.LINEAR => Balance.CoinsForLinear,
        GameFieldChipData.TYPE.MULTI => Balance.CoinsForMulti,
        GameFieldChipData.TYPE.FLY => Balance.CoinsForFly,
        _ => 0,
    };

    async Task Lose()
    {
        game.Status = GameStatus.END;
        await CheckMultiPreLose();
        await game.Screen!.LoseGame(0);
    }

    async Task CheckMultiPreLose()
    {
        if (!MultiPreLoseActive) return;
        MultiPreLoseActive = false;
        int index = Core.FindMultiPreLoseIndex();
        MultiPreLoseActivationResult?.Invoke(index >= 0);
        if (index < 0) return;
        game.ShowMultiPreLoseAnimation(index);
        Core.Recorder?.Rec(nameof(game.ShowMultiPreLoseAnimation), index);
        await Wait.Seconds(1, game.AttemptEnd);
    }

    /// <summary>Pays for the remaining moves at once, and for the specials in magic time.</summary>
    void Celebrate()
    {
        int specials = GetMagicTimeActivablesReward(), moves = Core.MovesCount * Balance.CoinsForMoves;
        MagicTimeActivablesReward = specials + moves;
        SoundManager.StopSoundsByType(AudioMixerType.Music, immediate: false);
        game.Screen!.ShowWinSplashWindow(
            onClose: () =>
            {
                if (game.IsOver || game.Status != GameStatus.PLAY) return;
                // The panels come back with the settings, in which the player could give up.
                SystemController.ViewManager.Hide(UiPanel.Match3SettingsPanel, instant: true);
                if (specials == 0)
                {
                    EndWhenMovesHavePaid().Forget();
                    return;
                }
                game.Status = GameStatus.MT;
                ShowCoinsAsGoal();
                if (!game.Level!.isBonus) SystemController.ViewManager.Show(UiPanel.SkipMatch3Button);
                Core.ContinueFromMagicTimeState();
            },
            onSkip: () => SkipMagicTime(0).Forget());
    }

    async Task EndWhenMovesHavePaid()
    {
        if (Core.MovesCount > 0) await Wait.Seconds(ShowCoinsAsGoal() + PaymentPause, game.AttemptEnd);
        await EndGame();
    }

    /// <summary>Adds the coins of magic time to the level's usual reward in the panel. Saved moves pay first, one by one.</summary>
    /// <returns>Seconds until the last move has been paid for.</returns>
    float ShowCoinsAsGoal()
    {
        if (game.Level!.isBonus) return 0;
        var coins = new GoalData { type = GoalData.GOAL_TYPE.BONUS, count = int.MaxValue };
        int levelReward = Balance.GetLevelReward(Features.Get<StartLevelController>().GetLevelDifficult());
        coins.Reach(levelReward, 0, null);
        Core.GoalsController.SetMTGoal(coins);
        var panel = SystemController.ViewManager.Get<Match3GoalsPanelController>(UiPanel.Match3GoalsPanel);
        panel?.ChangeGoalToBonusOnMagicTimeStarted(coins);
        float end = 0;
        for (int move = 0; move < Core.MovesCount; move++)
        {
            end = panel?.PayForMove(move, Core.MovesCount) ?? 0;
            coins.Reach(Balance.CoinsForMoves, end, null);
        }
        return end;
    }

    /// <summary>Returns the value of all specials on the board.</summary>
    int GetMagicTimeActivablesReward()
    {
        var specials = Core.GetActivablesCount();
        int reward = specials.Sum(kind => kind.count * MagicTimeActivableReward(kind.type));
        Core.Log(0, $"MagicTimeActivablesReward: {string.Join(", ", specials)}, reward {reward}");
        return reward;
    }

    async Task EndGame()
    {
        if (game.Status == GameStatus.END) return;
        game.Status = GameStatus.END;
        await Wait.Seconds(Math.Max(0, game.Effects.Goals.GetLastSafeText() + SafeTextEffectDuration - game.GamefieldTime), game.AttemptEnd);
        Engine.Current.Clock.Scale = 1;
        SystemController.ViewManager.HidePanels(instant: false);
        game.Screen!.SeeOff(PanelsFadeTime);
        await Wait.Seconds(PanelsFadeTime, game.AttemptEnd);
        await StopAndWinGame();
    }
}
