/*
 * Draws the crossing from the last step that was shown to the present one. Once the board is
 * loaded, the runners are cloned from one hidden template, placed on their rock and sent to the
 * next, while the rocks left behind sink and the number of players counts down. The step is then
 * stored in the event's Data as seen, so opening the window again shows a standing crowd unless
 * something has happened. Each frame checks whether time has run out meanwhile, and both ways of
 * leaving go through Leave.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using events.server;
using leaderboards;
using model.config;
using model.user;
using sound;
using views.kit.bubbles;

namespace events.battleroyal;

/// <summary>The way across the lava. Who has won a level jumps on; others miss the next rock, and now and then the player does.</summary>
public sealed class BattleRoyalProgressPanel : LeaderboardWindow<ICompetitiveEventController>
{
    /// <summary>Of a hundred so many are seen, and so many fall at a time.</summary>
    const int MostSeen = 9, MostFalling = 5;

    const float JumpDelay = 0.8f, JumpTime = 0.6f, Spread = 0.12f, SinkTime = 0.5f;
    const float CrowdWidth = 34, CrowdHeight = 22;
    static readonly Vector2 JumpHeight = new(0, 190), Sunken = new(0, -110);

    [Bound] Button _closeButton, _helpButton, _playButton;
    [Bound] Label _playButtonText, _stagesText, _playersText, _descText;

    /// <summary>The rocks, from the shore to the treasure. A tap tells what they are good for.</summary>
    [Bound] List<Button> _rocks;
    [Bound] Button _treasure;
    [Bound] TextBubblePresenter _tooltip;

    /// <summary>Copied for everybody on the way.</summary>
    [Bound] LeaderboardItemPresenter _runner;

    [Bound] Node _arena;

    /// <summary>
    /// The clones of the present picture. They are destroyed before a new one is drawn, or a reload
    /// would double the crowd.
    /// </summary>
    readonly List<Node> _runners = [];
    bool _isLeaving;

    /// <summary>The window shows a player who has not fallen.</summary>
    bool _isOnHisWay;

    protected override string TimeLeft => Battle?.MainEventTimesLeftText() ?? "";

    static BattleRoyalEventController? Battle => SystemController.GameController.Find<BattleRoyalEventController>();

    protected override void HandleArguments(ICompetitiveEventController? argument) => Battle?.SetSeen();

    protected override void PrepareLinks()
    {
        // Only a template: Jump clones it and switches the clone on.
        _runner.Node.ActiveSelf = false;
        _closeButton.Clicked.Add(() => Leave(plays: false).Forget());
        _playButton.Clicked.Add(() => Leave(plays: true).Forget());
        _helpButton.Clicked.Add(() => HelpWindowController.Open(Window.BattleRoyalHelpWindow, ThisWindow));
        foreach (var rock in _rocks) rock.Clicked.Add(() => Explain(rock, LocalizationManager.GetTranslation("lava_rock_tip")));
        _treasure.Clicked.Add(() => Explain(_treasure, LocalizationManager.GetTranslation("lava_treasure_tip")));
        // Data already knows stage and state, so the texts can be set before the board has come;
        // ShowBoard sets them again afterwards.
        ShowState();
    }

    protected override async Task ShowBoard()
    {
        if (Battle is not { } battle)
        {
            Close();
            return;
        }
        await battle.GetLeaderboard();
        // The window may have closed while the board was loading, and its nodes must not be
        // touched then.
        if (!UiActive()) return;
        foreach (var runner in _runners) runner.Destroy();
        _runners.Clear();
        ShowCrossing(battle);
        ShowState();
        // Set last, from what was just drawn, so that OnUpdate reacts only to a fall that comes
        // later.
        _isOnHisWay = !battle.HasFallen;
    }

    /// <summary>The time may run out before the player's eyes.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_isOnHisWay || IsLoading || Battle is not { HasFallen: true }) return;
        // Cleared before loading begins, so that the following frames don't start a second load
        // for the same fall.
        _isOnHisWay = false;
        Load().Forget();
    }

    void ShowCrossing(BattleRoyalEventController battle)
    {
        // Stages are used as rock indexes and held to the last rock, in case there are more stages
        // than rocks to jump to.
        int from = Math.Min(battle.Data.PreviousStage, _rocks.Count - 1), to = Math.Min(battle.Data.CurrentStage, _rocks.Count - 1);
        // A fall adds no stage, so the target is set by hand: who stood on rock 3 jumps towards
        // rock 4 and misses it.
        if (battle.HasFallen) to = Math.Min(from + 1, _rocks.Count - 1);
        var survivors = battle.Survivors;
        // Nobody falls when nobody jumps. Otherwise these are others on the board whose score is
        // 0.
        LeaderboardPlayer[] fallen = from == to ? [] : [.. battle.Players.Where(static player => !player.God && player.Score == 0).Take(MostFalling)];
        // Survivors are sorted with the player first, so skipping one leaves the others. They take
        // places 1 to 9, the fallen 10 to 14, and the player place 0.
        foreach (var (i, player) in survivors.Skip(1).Take(MostSeen).Index()) Jump(player, i + 1, from, to, falls: false);
        foreach (var (i, player) in fallen.Index()) Jump(player, i + MostSeen + 1, from, to, falls: true);
        if (survivors.Count > 0) Jump(survivors[0], 0, from, to, battle.HasFallen);
        // After a fall both ends are the same, so the rock the player jumped from stays; only
        // those behind it are hidden.
        SinkRocks(from, battle.HasFallen ? from : to);
        int before = battle.Data.PreviousPlayersCount == 0 ? battle.Players.Count : battle.Data.PreviousPlayersCount;
        To.Value(() => before, count => ShowCounts(battle, (int)MathF.Round(count)), survivors.Count, JumpTime * 2).After(JumpDelay).WithTarget(this);
        (battle.Data.PreviousStage, battle.Data.PreviousPlayersCount) = (battle.Data.CurrentStage, survivors.Count);
    }

    /// <summary>What lies behind the player is gone; what he leaves now goes when all have jumped. The first rock belongs to the shore.</summary>
    void SinkRocks(int from, int to)
    {
        // From 2 to 3, rock 1 is hidden at once, rock 2 sinks and rock 3 stays.
        for (int i = 1; i < to; i++)
        {
            // The rock must have an Image below it, since the next line uses it unchecked.
            var stone = _rocks[i].Node.GetBelow<Image>()!;
            stone.Alpha = i < from ? 0 : 1;
            if (i < from) continue;
            // 0.8 + 0.6 + 9 × 0.12 = 2.48 seconds, just when the runner at place 9 lands. A
            // shorter wait would pull the rock away under somebody still standing on it.
            double start = JumpDelay + JumpTime + MostSeen * Spread;
            new Sequence().WithTarget(stone).Insert(start, stone.Node.TweenBy(Sunken / 2, SinkTime).WithEase(Ease.InQuad)).Insert(start, stone.TweenAlpha(0, SinkTime));
        }
    }

    /// <param name="place">In the crowd; 0 is before all others.</param>
    void Jump(LeaderboardPlayer player, int place, int from, int to, bool falls)
    {
        var runner = _runner.Node.Clone(_arena);
        _runners.Add(runner);
        runner.ActiveSelf = true;
        runner.Require<LeaderboardItemPresenter>().Init(player, player.God, reward: null);
        runner.Scale = player.God ? new Vector2(1.35f) : Vector2.One;
        // Five columns, with a new row at every fifth place: place 1 stands at (-34, 22) and place
        // 7 at (0, 44). The player stands on the rock's own point.
        var offset = place == 0 ? Vector2.Zero : new Vector2((place % 5 - 2) * CrowdWidth, CrowdHeight + place / 5 * CrowdHeight);
        Vector2 start = _rocks[from].Node.AnchoredPosition + offset, end = _rocks[to].Node.AnchoredPosition + offset;
        runner.AnchoredPosition = start;
        // Without a step the runner just stands on its rock, and no tween is made.
        if (from == to) return;
        // Who misses the rock comes down before it.
        if (falls) end = Vector2.Lerp(start, end, 0.62f) + Sunken / 2;
        // The player leaves at 0.8 seconds and each further place 0.12 later, so place 3 starts at
        // 1.16.
        double delay = JumpDelay + place * Spread;
        // Two halves make the arc: slowing down on the way to the top, gaining speed on the way
        // down.
        var jump = new Sequence().WithTarget(runner)
            .Insert(delay, runner.TweenAnchored(Vector2.Lerp(start, end, 0.5f) + JumpHeight, JumpTime / 2).WithEase(Ease.OutQuad))
            .Insert(delay + JumpTime / 2, runner.TweenAnchored(end, JumpTime / 2).WithEase(Ease.InQuad));
        if (!falls) return;
        // Added to the same sequence from the moment of landing: the runner sinks and shrinks to
        // nothing, while the turn has been going on since take-off. The player tips the other way
        // from the rest.
        jump.Insert(delay + JumpTime, runner.TweenAnchored(end + Sunken, SinkTime).WithEase(Ease.InQuad))
            .Insert(delay + JumpTime, runner.TweenScale(0, SinkTime).WithEase(Ease.InQuad))
            .Insert(delay, runner.TweenAngle(player.God ? -40 : 70, JumpTime + SinkTime))
            .InsertCall(delay + JumpTime, static () => SoundManager.Play(AudioClipType.GoalScore));
    }

    void ShowCounts(BattleRoyalEventController battle, int players)
    {
        // Without a connection nobody knows who is left.
        _playersText.Text = battle.Players.Count == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"{players}/{battle.Players.Count}");
        _stagesText.Text = string.Create(CultureInfo.InvariantCulture, $"{battle.Data.CurrentStage}/{battle.Proto.StagesCount}");
    }

    void Explain(Button place, string text)
    {
        _tooltip.Node.Position = place.Node.Position;
        _tooltip.Init(text, autoHide: true);
        _tooltip.Show();
    }

    /// <summary>
    /// The win is tested before the fall, and the plain texts remain for a crossing under way or
    /// not yet begun.
    /// </summary>
    void ShowState()
    {
        if (Battle is not { } battle) return;
        _playButtonText.Text = LocalizationManager.GetTranslation(battle.HasWon ? "race_general_button_win"
            : battle.HasFallen ? "race_general_button_lose" : "StartMatch3LevelWindow_Button_Play");
        _descText.Text = LocalizationManager.GetTranslation(battle.HasWon ? "lava_window_won" : battle.HasFallen ? "lava_window_fallen" : "lava_window_text");
        ShowCounts(battle, battle.Survivors.Count);
    }

    async Task Leave(bool plays)
    {
        // The flag is set before the first await, so a second tap during the prize check does
        // nothing. Which button was tapped matters only when the crossing is neither won nor lost.
        if (_isLeaving || IsLoading || Battle is not { } battle) return;
        _isLeaving = true;
        // The prize needs a successful check. If that fails, the player is told about the
        // connection, this window closes below, and the callback can open it again.
        if (battle.HasWon && !await battle.CheckPrize()) ShowNoInternet(() => battle.ShowMainWindow());
        else if (battle.HasWon)
        {
            SystemController.ViewManager.Show(Window.BattleRoyalWin, withHide: ThisWindow);
            // Skips the Close below, because the win window has been given this one to hide.
            return;
        }
        else if (battle.HasFallen) battle.Settle();
        else if (plays) SystemController.GameController.StartPlayController.TryStartMatch3().Forget();
        else battle.GoBackToLevel();
        Close();
    }
}
