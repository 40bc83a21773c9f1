using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using leaderboards;
using model.config;
using popups;
using tutorial;
using views;
using world;

namespace levelcap;

/// <summary>
/// The board of the high road. It starts in the state that the player last saw, and animates the change of their place. At the end of a run, players
/// take their prize here, and either start the next run or return to new levels in the world.
/// </summary>
public sealed class LevelCapLeaderboardWindow : LeaderboardWindow<object>
{
    const string Statistic = "level_cap_rating";
    const float TopScrollDelay = 1;

    [Bound] Button _closeButton, _infoButton;

    /// <summary>Replaces the timer when the run is over.</summary>
    [Bound] Button _resultButton;

    [Bound] Label _resultButtonText;
    [Bound] Node _timerParent;
    [Bound] LeaderboardComponent _leaderboard;

    /// <summary>Additional height of the board while there is no button below it.</summary>
    [Bound] float _resultButtonHeight;

    /// <summary>Whether the prize of the first place was shown in this run of the game.</summary>
    static readonly PerGame<bool> IsPrizeTold = new(static () => false);

    bool _isLeaving, _isOver;

    protected override long? TimeLeft => LevelCap.IsRunning() ? LevelCap.GetRemainingTime() : 0;

    static LevelCapController LevelCap => Features.Get<LevelCapController>();

    protected override void HandleArguments(object? argument)
    {
    }

    protected override void PrepareLinks()
    {
        LevelCap.Data.IsLeaderboardShown = true;
        foreach (var priority in new[] { Priority.LevelCapFinish, Priority.LevelCapShowLeaderBoard, Priority.LevelCapShowPreviewWindow })
            ActionSystemController.RemoveAction(priority);
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            Leave().Forget();
        });
        _resultButton.Clicked.Add(() => Leave().Forget());
        _infoButton.Clicked.Add(() =>
        {
            ReportAction("how_to_play");
            HelpWindowController.Open(Window.LevelCapHelpWindow, ThisWindow);
        });
        ShowState();
    }

    protected override void ReportAction(string action) => LevelCap.SendStatistics(Statistic, action);

    protected override async Task ShowBoard()
    {
        await LevelCap.GetLeaderboard();
        if (!UiActive()) return;
        var data = LevelCap.Data;
        _leaderboard.Show(data.players, data.guiPlayers, LevelCapController.Model.Rewards);
        data.guiPlayers = [.. data.players];
        ShowState();
        ReportAction("update");
        TellPrize();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_isOver || IsLoading || _isLeaving || LevelCap.IsRunning()) return;
        // The final crowns of the others are still missing.
        ShowState();
        Load().Forget();
    }

    void ShowState()
    {
        _isOver = !LevelCap.IsRunning();
        if (_resultButton.Node.ActiveSelf != _isOver) Lengthen(_isOver ? -_resultButtonHeight : _resultButtonHeight);
        (_timerParent.ActiveSelf, _resultButton.Node.ActiveSelf) = (!_isOver, _isOver);
        bool hasWon = LevelCap.Player is { } player && LevelCap.GetRewardByPos(player.Index) != null;
        _resultButtonText.Text = LocalizationManager.GetTranslation(hasWon ? "General_Button_Claim" : "General_Button_Continue");
    }

    void Lengthen(float length)
    {
        var board = _leaderboard.Node;
        (board.Size, board.AnchoredPosition) = (board.Size + new Vector2(0, length), board.AnchoredPosition - new Vector2(0, length / 2));
    }

    void TellPrize()
    {
        if (IsPrizeTold.Value || _isOver || _leaderboard.IsAnimate || TutorialController.IsTutorialActive) return;
        IsPrizeTold.Value = true;
        _leaderboard.MakeTopScrollAnimation(TopScrollDelay, _leaderboard.ForceShowFirstPlaceBubble);
    }

    /// <summary>Ends a finished run when the window closes. Without a connection, this waits, and the player learns why.</summary>
    async Task Leave()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        if (_isOver && !IsLoading && LevelCap.Player is { } player)
        {
            if (!await SystemController.ServerController.CheckInternetAsync())
            {
                // If the window already shows that there is no connection, it only closes. The prize is kept.
                if (IsOffline) Close();
                else ConnectionCheck.ShowNoInternet(LevelCap.OpenByIcon, toHide: ThisWindow);
                return;
            }
            if (LevelCap.GetRewardByPos(player.Index) != null && _leaderboard.PlayerPresenter?.RewardPresenter is { } present)
            {
                present.PlayCollectAnimation(Features.Get<MetaVFXController>().GetVFX(MetaVFXType.BoxConfettiExplode), out float duration);
                await Wait.Seconds(duration);
            }
            LevelCap.ShowTournamentReward(player.Index, static () => LevelCap.GoOn().Forget());
        }
        Close();
    }
}
