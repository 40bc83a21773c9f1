using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using leaderboards;
using level;
using model.config;
using model.events.server;
using model.user;
using popups;
using rewards;
using tutorial;
using views;
using views.kit.flares;
using world;

namespace events.race;

/// <summary>
/// The window of the regatta. The boats move from the positions that the player last saw to the current ones. Players who have finished take their
/// prize here.
/// </summary>
public sealed class RaceEventMainWindowController : LeaderboardWindow<object>, ITutorialWindowTarget
{
    const string Statistic = "race_active_window";
    const float LanesStart = 0.4f, LaneDelay = 0.05f, LaneTime = 0.3f, PrizeDelay = 1.5f, FlareTime = 0.35f;
    const float ButtonLeaveTime = 0.125f, ButtonReturnTime = 1 / 6f;

    [Bound] Button _playButton, _closeButton, _infoButton;
    [Bound] Label _playButtonText, _condition;
    [Bound] List<RaceEventMainWindowTrackItemController> _items;
    [Bound] RewardBubblePresenter _rewardBubblePresenter;
    [Bound] UIFlare _playButtonFlare;
    [Bound] CanvasGroup _buttonCanvas;

    /// <summary>Plays on the button when it changes because the time is up.</summary>
    [Bound] Node _finishEffect;

    /// <summary>Whether the prize of the first place was shown in this run of the game.</summary>
    static readonly PerGame<bool> IsPrizeTold = new(static () => false);

    bool _isInit, _isLeaving, _isOver;

    /// <summary>Whether the button no longer offers a level.</summary>
    bool _endState;

    public override bool IsOutdated => Race == null;

    protected override long? TimeLeft => Race?.GetRemainingTime();
    protected override string TimeOver => ScriptLocalization.EventTimerEnd;

    static RaceEventController? Race => Features.Find<RaceEventController>();

    public override AudioClipType GetSoundOnopen() => AudioClipType.surf_event;

    public Node? GetTutorialElement(string elementName) => elementName switch
    {
        "PlayerLine" => _items[0].Node,
        "Finish" => _items[0].BubbleAnchor,
        "InfoButton" => _infoButton.Node,
        _ => null,
    };

    protected override void HandleArguments(object? argument) { }

    protected override void PrepareLinks()
    {
        ActionSystemController.RemoveAction(Priority.RaceMain);
        _closeButton.Clicked.Add(Leave);
        _playButton.Clicked.Add(Play);
        _infoButton.Clicked.Add(ShowHelp);
        foreach (var lane in _items)
        {
            lane.RewardClicked += AskForPrize;
            lane.Node.ActiveSelf = false;
        }
        OnShow += StartFlares;
        ShowState();
    }

    protected override void ReportAction(string action) => Race?.SendStatistic(Statistic, action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        foreach (var (i, lane) in _items.Index())
            sequence.Insert(LanesStart + i * LaneDelay, lane.Node.TweenScale(1, LaneTime).From(Vector2.Zero).WithEase(Ease.OutBack));
    }

    protected override async Task ShowBoard()
    {
        if (Race is not { } race) return;
        await race.GetLeaderboard();
        if (!UiActive()) return;
        ShowBoats(race);
        // The cups may arrive after the window has opened, and change with the places.
        if (Shown) StartFlares();
        ReportAction("update");
        ShowState();
        if (race.Data.raceState == RaceState.Reward) race.Data.openStateShown = true;
        TriggerCustomEvent("raceLeaderboardLoaded");
        TellPrize(race).Forget();
    }

    protected override void OnOffline() => ShowState();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_isOver || IsLoading || Race?.CheckEventEnd() != true) return;
        _isOver = true;
        // The final points of the others are still missing.
        if (_endState) Load().Forget();
        else AnimateFinish();
    }

    /// <summary>Lets the button disappear, and return with its text for a race that is over. The board starts to reload in between.</summary>
    void AnimateFinish() => new Sequence().WithTarget(this)
        .Insert(0, _playButton.Node.TweenScale(0, ButtonLeaveTime))
        .Insert(0, _buttonCanvas.TweenAlpha(0, ButtonLeaveTime))
        .InsertCall(ButtonLeaveTime, () =>
        {
            ShowState();
            _finishEffect.ActiveSelf = true;
            Load().Forget();
        })
        .Insert(ButtonLeaveTime, _playButton.Node.TweenScale(1, ButtonReturnTime))
        .Insert(ButtonLeaveTime, _buttonCanvas.TweenAlpha(1, ButtonReturnTime));

    /// <summary>Lets the cups shine from the first lane to the last, and then the button.</summary>
    void StartFlares() => FlareUtility.GetFlaresSequence(
        [.. _items.SelectMany(static lane => lane.RewardPresenter!.Node.AllBelow<UIFlare>()), _playButtonFlare], moveTime: FlareTime);

    /// <summary>Shows the boats. The player's is closest to the shore, and the others keep their lanes.</summary>
    void ShowBoats(RaceEventController race)
    {
        LeaderboardPlayer[] racers =
            [.. race.Data.players.OrderByDescending(static racer => racer.God).ThenBy(static racer => racer.UserID, StringComparer.Ordinal)];
        foreach (var (i, lane) in _items.Index())
        {
            lane.Node.ActiveSelf = i < racers.Length;
            if (i >= racers.Length) continue;
            var racer = racers[i];
            lane.Init(racer, race.GetReward(racer.Position), race.Proto.maxScore);
            int before = race.Data.lastShownPlayers.Find(last => last.UserID == racer.UserID)?.Score ?? racer.Score;
            if (before < racer.Score) lane.SetBoatAnimatePosition(before, racer.Score);
            else lane.SetBoatPosition(racer.Score);
        }
        race.Data.lastShownPlayers = [.. race.Data.players];
        race.SetRewardsSeen();
        _isInit = racers.Length > 0;
    }

    async Task TellPrize(RaceEventController race)
    {
        if (IsPrizeTold.Value || race.Data.raceState != RaceState.Race || race.CheckEventEnd() || TutorialController.IsTutorialActive) return;
        IsPrizeTold.Value = true;
        await Wait.Seconds(PrizeDelay);
        if (UiActive() && _items.Find(static lane => lane.PlayerModel.Position == 0) is { HasArrived: false } first) ShowRewardBubble(first);
    }

    void ShowState()
    {
        if (Race is not { } race) return;
        _endState = race.Data.raceState != RaceState.Race || race.CheckEventEnd();
        _playButtonText.Text = LocalizationManager.GetTranslation(race.Data.raceState switch
        {
            RaceState.Race when !_endState => "StartMatch3LevelWindow_Button_Play",
            RaceState.Reward => "race_general_button_win",
            _ => "race_general_button_lose",
        });
        string length = race.Proto.maxScore.ToString(CultureInfo.InvariantCulture);
        _condition.Text = LocalizationManager.GetTranslation(race.Data.raceState switch
        {
            RaceState.Reward => "race_general_text_won",
            _ when race.CheckEventEnd() => "race_general_text_over",
            RaceState.Lose => "race_general_text_lost",
            _ => "race_general_text",
        }).Replace("{0}", length);
        // The prizes can no longer be won.
        if (_endState) _rewardBubblePresenter.Hide();
    }

    void Play()
    {
        ReportAction("play");
        if (Race is { Data.raceState: RaceState.Race } race && !race.CheckEventEnd()) PlayLevel();
        else End().Forget();
    }

    void Leave()
    {
        ReportAction("close");
        // A prize can still be taken after the end of the event.
        if (Race is { Data.raceState: RaceState.Race or RaceState.Reward } race && !race.CheckEventEnd()) Close();
        else End().Forget();
    }

    static void PlayLevel() => Features.Get<StartPlayController>().TryStartUsualLevel().Forget();

    /// <summary>Ends a decided race when the window closes.</summary>
    async Task End()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        if (_isInit && Race is { Data.raceState: RaceState.Reward })
        {
            var confetti = Features.Get<MetaVFXController>().GetVFX(MetaVFXType.BoxConfettiExplode);
            _items[0].RewardPresenter!.PlayCollectAnimation(confetti, out float duration);
            await Wait.Seconds(duration);
        }
        // End the race before the window closes, in case the player leaves the game now.
        Race?.Settle();
        Close();
    }

    void ShowHelp()
    {
        ReportAction("how_to_play");
        HelpWindowController.Open(Window.RaceEventHelpWindow, ThisWindow);
    }

    void AskForPrize(LeaderboardItemPresenter lane)
    {
        // The cup of an opponent who has finished can no longer be won.
        if (lane is RaceEventMainWindowTrackItemController { HasArrived: true, PlayerModel.God: false }) return;
        if (Race is { } race) race.SendStatistic(Statistic, "prize", lane.Reward == null ? 0 : race.Proto.rewards.IndexOf(lane.Reward) + 1);
        ShowRewardBubble(lane);
    }

    void ShowRewardBubble(LeaderboardItemPresenter lane)
    {
        if (lane.Reward == null) return;
        _rewardBubblePresenter.Init(lane.Reward.rewardModel, autoHide: true);
        _rewardBubblePresenter.Node.Position = lane.BubbleAnchor.Position;
        _rewardBubblePresenter.Show();
    }
}
