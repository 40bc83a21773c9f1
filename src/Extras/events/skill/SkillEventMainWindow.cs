/*
 * Shows the tower as the player last saw it, then plays what has happened since. PrepareLinks
 * works out the old floor and builds the strip of floors with their lights in that state;
 * MakeShowAnimation relies on both, moves the character to the current floor and records it as
 * seen. After that, taps lead to OnChest, OpenHelp or Leave, while OnUpdate keeps the text of the
 * bottom button current. Opening a chest or ending the event sets _isLeaving, which blocks further
 * taps and delayed remarks.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using level;
using model.config;
using model.events.local;
using model.tutorial;
using rewards;
using tutorial;
using views;
using views.kit.bubbles;
using views.kit.lists;
using views.texts;

namespace events.skill;

/// <summary>The tower, from the meadow to the roof. The character climbs from the floor that the player last saw.</summary>
public sealed class SkillEventMainWindow : BaseUIController, ITutorialWindowTarget
{
    /// <summary>
    /// StepTime is both the length of a hop and the distance between two hops, so a climb runs
    /// without gaps. FallStep only spaces the lights that go out during a fall.
    /// </summary>
    const float IntroStart = 0.5f, IntroTime = 2.2f, ClimbStart = 0.5f, StepTime = 0.45f, HopHeight = 90,
        FallStep = 0.16f, SpeechDelay = 0.2f, HelpDelay = 2.4f, SoundDelay = 0.1f,
        WayOutDelay = 3, SafeFadeTime = 0.3f, SafeTime = 1.5f, SafeRise = 50, SpeechTime = 5;

    /// <summary>Chests that are further above the middle of the view show their content below themselves.</summary>
    const float HighChest = 95;

    /// <summary>Whether the tutorial still has to show how to leave the tower.</summary>
    static readonly PerGame<bool> HasToShowWayOut = new(static () => false);

    [Bound] Button _closeButton, _infoButton, _bottomButton;
    [Bound] Label _timerText, _bottomButtonText;
    [Bound] CustomScrollRect _scroll;
    [Bound] SkillEventFloor _floorPrefab, _topFloorPrefab;

    /// <summary>The pictures of the walls.</summary>
    [Bound] Dictionary<GradeVisualType, Sprite> _floors;

    /// <summary>Space below the first floor and above the roof.</summary>
    [Bound] float _ground = 120, _sky = 70;

    /// <summary>The climbing character, with a speech bubble.</summary>
    [Bound] Node _climber;
    [Bound] SkeletonView _character;
    [Bound] TextBubblePresenter _speech;

    /// <summary>Shown when the player reaches a safe floor.</summary>
    [Bound] CanvasGroup _checkPointText;

    /// <summary>Show the content of chests in the upper and in the lower part of the view.</summary>
    [Bound] RewardBubblePresenter _chestBubblesTop, _chestBubblesBottom;

    /// <summary>
    /// The index is the level, because Build adds the floors from the bottom up.
    /// </summary>
    readonly List<SkillEventFloor> _instantiatedFloors = [];
    SkillEventController? _tower;
    bool _isLeaving, _isFirstTime;

    /// <summary>The floor that the player last saw, or the highest one from which they have fallen since.</summary>
    int _from;

    Node Strip => _scroll.Content;

    /// <summary>
    /// Claiming or completing can end the event while this window is still closing, so a missing
    /// tower does not count once the player is leaving.
    /// </summary>
    public override bool IsOutdated => !_isLeaving && _tower is not { HasGone: false };

    public override AudioClipType GetSoundOnopen() => AudioClipType.Skill_EV_open_door;

    protected override void PrepareLinks()
    {
        // The window is open now, so a waiting automatic opening must not show it again.
        SkillEventController.ClearAutoshow();
        _closeButton.Clicked.Add(() => Leave("close"));
        _bottomButton.Clicked.Add(() => Leave("play"));
        _infoButton.Clicked.Add(() =>
        {
            ReportAction("info");
            OpenHelp();
        });
        // The bubbles are placed at a chest, which moves away when the strip scrolls.
        _scroll.Changed.Add(_ =>
        {
            _chestBubblesTop.Hide();
            _chestBubblesBottom.Hide();
        });
        _tower = Features.Find<SkillEventController>();
        if (_tower is not { } tower) return;
        tower.OpenState.SetOpen(false);
        // Has to be read before the next line marks the tower as shown.
        _isFirstTime = tower.Data.startAutoshown != AutoshowState.Shown || tower.StartTutorialStep >= 0;
        tower.Data.startAutoshown = AutoshowState.Shown;
        // FailLevel requests the window only from None, so only the first fall opens it
        // automatically.
        if (tower.Data.failAutoshown == AutoshowState.Requested) tower.Data.failAutoshown = AutoshowState.Shown;
        var data = tower.Data;
        // Last seen on 3, climbed to 5 and fell to 4: the animation starts at 5, so that the fall
        // is visible. Without the fall it starts at 3 and climbs to 5.
        _from = Math.Max(data.completedLevelCount < data.topReachedPos ? data.topReachedPos : data.lastVisualPosition, 0);
        Build(tower);
        _timerText.CountDown(() =>
            _isLeaving ? null
            : tower.ReachedMaxLevel() ? TimeLeft.Say(ScriptLocalization.SkillEvent_Icon_Finished)
            : TimeLeft.Of(tower.GetRemainingTime()));
    }

    public Node? GetTutorialElement(string elementName) => elementName == "CloseButton" ? _closeButton.Node : Node;

    protected override void ReportAction(string action) => _tower?.SendStatistic("skill_event_location", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        if (_tower is not { } tower) return;
        int from = _from, to = tower.Data.completedLevelCount;
        // Recorded before anything plays, so closing the window early does not repeat the
        // animation. Resetting topReachedPos makes the next fall start from what is reached after
        // this visit.
        tower.Data.lastVisualPosition = tower.Data.topReachedPos = to;
        _climber.AnchoredPosition = GetLedge(from);
        // The moment when the character has arrived; remarks, help and the pointer are timed from
        // it.
        double end = from == to ? ClimbStart : from < to ? AddClimb(sequence, from, to) : AddFall(sequence, from, to);
        // The order matters: a safe floor counts as a last floor even if it is floor 1. With ten
        // floors and a safe one at 5, floors 4 and 8 get the remark for the floor before the last,
        // and 5 and 9 the one for the last.
        var said = from > to ? SkillEventSpeechBubbleCondition.TowerFail
            : from == to ? SkillEventSpeechBubbleCondition.StartTower
            : tower.ReachedMaxLevel() || tower.Proto.Levels[to].IsCheckPoint ? SkillEventSpeechBubbleCondition.LastFloorComplete
            : to == 1 ? SkillEventSpeechBubbleCondition.FirstFloorComplete
            : tower.NextCheckPoint(to) == to + 1 || to == tower.Proto.Levels.Count - 2 ? SkillEventSpeechBubbleCondition.PreLastFloorComplete
            : SkillEventSpeechBubbleCondition.FloorComplete;
        if (_isFirstTime)
        {
            // Shows the whole way once, from the top to the bottom.
            Place(GetScroll(_instantiatedFloors.Count - 1));
            sequence.Insert(IntroStart, Strip.TweenAnchoredY(GetScroll(to), IntroTime).WithEase(Ease.InOutQuad));
            end = IntroStart + IntroTime;
        }
        else Place(GetScroll(tower.LastOpenChest is var last and >= 0 ? last : from == to && IsOver(tower) ? FindNextChest() : from));
        // Used once: the window that reopens after a chest stays at that chest, later ones start
        // at the character.
        tower.LastOpenChest = -1;
        // Reopening the tower without any change stays silent.
        if (_isFirstTime || from != to) sequence.InsertCall(end + SpeechDelay, () => Say(tower.GetCurrentSpeechBubble(said)));
        if (tower.StartTutorialStep == 0)
        {
            // Kept outside the window, because the pointer to the close button only follows the
            // next time the tower is shown.
            HasToShowWayOut.Value = true;
            sequence.InsertCall(end + HelpDelay, OpenHelp);
        }
        else if (HasToShowWayOut.Value)
        {
            HasToShowWayOut.Value = false;
            sequence.InsertCall(end, ShowWayOut);
        }
        // The step is used up; from now on the icon opens the tower instead of the splash screen.
        tower.StartTutorialStep = -1;
    }

    protected override void OnUpdate()
    {
        if (_isLeaving || _tower is not { } tower) return;
        // Checked on every update, because the time can run out while the window is open.
        _bottomButtonText.Text = !IsOver(tower) ? ScriptLocalization.StartMatch3LevelWindow_Button_Play
            : tower.ContainsReachedAndUnreceivedRewards() ? LocalizationManager.GetTranslation("General_Button_Claim_All")
            : ScriptLocalization.General_Button_Continue;
    }

    void OpenHelp()
    {
        // This can be called late by the animation, when the window is already on its way out.
        if (!_isLeaving && !HideInProcess) HelpWindowController.Open(Window.SkillEventHelpWindow, ThisWindow);
    }

    static void ShowWayOut() => TutorialController.AddAfterTutorialArrow(new AfterTutorialPointerConfig
    {
        target = nameof(Window.SkillEventWindow), element = "CloseButton", delay = WayOutDelay,
        pointer = new PointerConfig { offset = 20, additionalMovementDistance = -50 },
    }).Forget();

    void Build(SkillEventController tower)
    {
        int last = tower.Proto.Levels.Count - 1;
        // The foot of the next floor. With a ground of 120 and a first floor 200 high, the second
        // floor stands at 320.
        float height = _ground;
        for (int level = 0; level <= last; level++)
        {
            var floor = (level < last ? _floorPrefab : _topFloorPrefab).Node.Clone(Strip).Require<SkillEventFloor>();
            floor.Node.AnchoredPosition = new Vector2(0, height);
            // Lit up to the old floor, not the current one; the animation switches the rest.
            floor.Init(tower, level, level < last ? _floors[tower.Proto.Levels[level].VisualType] : null, level <= _from, floor => OnChest(floor).Forget());
            height += floor.Node.Size.Y;
            _instantiatedFloors.Add(floor);
        }
        // GetScroll limits its result by this size, so it must be set before any scrolling.
        Strip.SizeDelta = Strip.SizeDelta with { Y = height + _sky };
        // Later children are drawn on top: the text covers the floors, and the character covers
        // both.
        _checkPointText.Node.MoveToFront();
        _climber.MoveToFront();
    }

    double AddClimb(Sequence sequence, int from, int to)
    {
        double time = ClimbStart;
        // Takes as long as all hops together. From 2 to 4, the hops start at 0.5 and 0.95 and
        // everything ends at 1.4.
        sequence.Insert(time, Strip.TweenAnchoredY(GetScroll(to), (to - from) * StepTime).WithEase(Ease.InOutQuad));
        for (int level = from + 1; level <= to; level++, time += StepTime)
        {
            var floor = _instantiatedFloors[level];
            sequence.Insert(time, Hop(GetLedge(level - 1), GetLedge(level), HopHeight));
            // The light and its door sound come shortly before the landing.
            sequence.InsertCall(time + StepTime - SoundDelay, () => floor.SetLit(true, CanClaim(floor.Level)));
            if (_tower!.Proto.Levels[level].IsCheckPoint) sequence.InsertCall(time + StepTime, () => ReachCheckPoint(floor));
        }
        sequence.InsertCall(time, () => Play("happy"));
        return time;
    }

    void ReachCheckPoint(SkillEventFloor floor)
    {
        floor.OpenCheckPoint();
        var text = _checkPointText.Node;
        text.AnchoredPosition = floor.Node.AnchoredPosition + new Vector2(0, floor.Node.Size.Y / 2);
        // Fades out from 1.2 to 1.5, so the text disappears just as it stops rising.
        new Sequence().WithTarget(text)
            .Insert(0, _checkPointText.TweenAlpha(1, SafeFadeTime).From(0))
            .Insert(0, text.TweenAnchoredY(text.AnchoredPosition.Y + SafeRise, SafeTime))
            .Insert(SafeTime - SafeFadeTime, _checkPointText.TweenAlpha(0, SafeFadeTime));
    }

    /// <summary>Turns off the lights of the floors that the player falls past.</summary>
    double AddFall(Sequence sequence, int from, int to)
    {
        double time = ClimbStart;
        // Never shorter than the single hop down: two floors would give 0.32 and are raised to
        // 0.45, five floors take 0.8.
        float duration = Math.Max((from - to) * FallStep, StepTime);
        sequence.InsertCall(time, () => Play("sad"));
        sequence.Insert(time, Strip.TweenAnchoredY(GetScroll(to), duration).WithEase(Ease.InQuad));
        sequence.Insert(time, Hop(GetLedge(from), GetLedge(to), HopHeight).WithEase(Ease.InQuad));
        // Goes from the top down and leaves the floor on which the player lands lit.
        for (int level = from; level > to; level--, time += FallStep)
        {
            var floor = _instantiatedFloors[level];
            sequence.InsertCall(time, () => floor.SetLit(false, canClaim: false));
        }
        return ClimbStart + duration;
    }

    /// <summary>
    /// The added height is a parabola: 0 at both ends and the full height halfway, at a share of
    /// 0.5.
    /// </summary>
    ValueTween<float> Hop(Vector2 from, Vector2 to, float height) => To.Value(static () => 0f,
        share => _climber.AnchoredPosition = Vector2.Lerp(from, to, share) + new Vector2(0, 4 * height * share * (1 - share)),
        1, StepTime, _climber).WithEase(Ease.Linear);

    void Play(string animation)
    {
        _character.State.Set(0, animation, loops: false);
        _character.State.Add(0, "idle", loops: true);
    }

    void Say(string text)
    {
        // The call is delayed, so the player may already be leaving.
        if (text == "" || _isLeaving) return;
        _speech.Init(text, autoHide: true);
        _speech.Show();
        new Sequence().WithTarget(_speech).InsertCall(SpeechTime, _speech.Hide);
    }

    /// <summary>Whether the player can climb no further.</summary>
    static bool IsOver(SkillEventController tower) => tower.GetRemainingTime() <= 0 || tower.ReachedMaxLevel();

    /// <summary>Returns the lowest floor with a chest that the player has not opened, or the top.</summary>
    int FindNextChest() =>
        _instantiatedFloors.FindIndex(floor => CanClaim(floor.Level)) is var floor and >= 0 ? floor : _instantiatedFloors.Count - 1;

    /// <summary>
    /// Does not check whether the floor has been reached; OnChest does that itself.
    /// </summary>
    bool CanClaim(int level) => _tower!.Proto.Levels[level].Reward != null && !_tower.IsLevelRewardClaimed(level);

    /// <summary>Returns the scroll position that centres the floor, as far as possible.</summary>
    float GetScroll(int level)
    {
        float view = _scroll.Node.Size.Y, middle = _instantiatedFloors[level].Node.AnchoredPosition.Y + _instantiatedFloors[level].Node.Size.Y / 2;
        // Negative, because the strip moves down to show higher floors. With a view of 600 and a
        // strip of 2000, a middle at 900 gives -600, one at 100 gives 0 and one at 1900 gives
        // -1400.
        return -Math.Clamp(middle - view / 2, 0, Math.Max(Strip.SizeDelta.Y - view, 0));
    }

    void Place(float y) => Strip.AnchoredPosition = Strip.AnchoredPosition with { Y = y };

    Vector2 GetLedge(int level) => _instantiatedFloors[level].Node.AnchoredPosition + _instantiatedFloors[level].Ledge.AnchoredPosition;

    async Task OnChest(SkillEventFloor floor)
    {
        if (_isLeaving || _tower is not { } tower) return;
        // During a climb, a reached floor stays dark until the character arrives; until then its
        // chest only shows its content.
        bool opens = floor.IsLit && CanClaim(floor.Level) && tower.IsLevelRewardReached(floor.Level);
        // Numbers the chests from 0 at the bottom. With chests on floors 2, 5 and 8, the one on 5
        // is number 1.
        int chest = tower.Proto.Levels.Take(floor.Level).Count(static level => level.Reward != null);
        tower.SendStatistic("skill_event_location", "chest", chest: chest, isChestOpen: opens || tower.IsLevelRewardClaimed(floor.Level) ? 1 : 0);
        if (!opens)
        {
            ShowContent(tower, floor);
            return;
        }
        // Locked before the wait, so that a second tap cannot start while the chest trembles.
        _isLeaving = LocalLock = true;
        await floor.Tremble().Done;
        tower.ClaimReward(floor.Level);
    }

    void ShowContent(SkillEventController tower, SkillEventFloor floor)
    {
        bool isHigh = _scroll.Node.ToLocal(floor.AboveChest.Parent!.Position).Y > HighChest;
        var bubble = isHigh ? _chestBubblesTop : _chestBubblesBottom;
        // From floor 4, a chest on 7 is 3 floors away. Reached floors give 0 or less and show no
        // hint.
        int left = floor.Level - tower.Data.completedLevelCount;
        bubble.Init(tower.GetReward(floor.Level), autoHide: true);
        bubble.SetHint(left > 0 ? string.Format(CultureInfo.InvariantCulture, ScriptLocalization.SkillEvent_RewardTooltip, left) : "");
        bubble.ShowAt(isHigh ? floor.BelowChest : floor.AboveChest);
    }

    /// <summary>Gives all rewards if the event is over or the player is at the top.</summary>
    void Leave(string action)
    {
        if (_isLeaving || _tower is not { } tower) return;
        ReportAction(action);
        // At the top, the close button only closes while time is left, so chests can still be
        // opened one by one. After the end, both buttons finish the event.
        bool isOver = tower.GetRemainingTime() <= 0 || action == "play" && tower.ReachedMaxLevel();
        if (isOver)
        {
            // Set first, because completing removes the event and the window would otherwise count
            // as outdated.
            _isLeaving = true;
            tower.Complete();
            // Complete may have given rewards, which already hides this window.
            if (!HideInProcess) Close();
        }
        else if (action == "play") Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        else Close();
    }
}
