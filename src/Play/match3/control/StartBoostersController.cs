/*
 * Moves start boosters from LevelData into two queues and puts their pieces on the board with a
 * coroutine. The Fill methods load the queues, and ContinuePlacement starts Place once there is
 * enough room. Place runs Appear for the simple queue, then FlyFromChest for the chest queue, both
 * drawing from one list of free cells. Two flags keep input ignored meanwhile. After any change to
 * a queue CountWaiting must run, because CanContinuePlacement looks at its number and not at the
 * queues.
 */
using System.Collections;
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using level.panels;
using match3.model;
using match3.rules;
using model.config;
using model.content.boosters;
using static match3.model.LevelData.StartBoosterSourceType;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>
/// Places the boosters from before the level. Those that were chosen or bought appear on the board, those from the chest fly there. The board waits
/// for them. Boosters without room are placed in a later pause between moves.
/// </summary>
public sealed class StartBoostersController(GameFieldLogicController controller, GameFieldRandom otherRandom) : BaseController
{
    const float FlightDuration = 0.5f, FlightInterval = 0.2f, AppearInterval = 0.1f;

    /// <summary>
    /// A booster stays in its queue until its pieces have been handed to the board, so an
    /// interrupted placement leaves it counted as waiting.
    /// </summary>
    readonly List<BoosterType> _simpleAnimationBoosters = [], _chestAnimationBoosters = [];
    readonly List<Action<bool>> _match3UILockChangeActions = [];
    /// <summary>
    /// There are two flags because the simple boosters finish first. Match3UILock follows the chest
    /// flag alone.
    /// </summary>
    bool _inputIgnoredBySimpleBoosters, _inputIgnoredByChestBoosters;

    // Read by the rules on their own thread.
    volatile int _waitingPieces;

    /// <summary>Raised when all boosters that had room are placed.</summary>
    public event Action? FinishedPlacement;

    public bool InputIgnoredByBoosters
    {
        get => _inputIgnoredBySimpleBoosters || _inputIgnoredByChestBoosters;
        // Sets both flags together, while the getter needs only one of them. Place can therefore
        // clear them one after the other.
        private set => _inputIgnoredBySimpleBoosters = _inputIgnoredByChestBoosters = value;
    }

    /// <summary>Whether panels next to the board must ignore taps, because boosters are flying.</summary>
    public bool Match3UILock => _inputIgnoredByChestBoosters;

    public void SubscribeToMatch3UILockChange(Action<bool> action) => _match3UILockChangeActions.Add(action);
    public void UnsubscribeFromMatch3UILockChange(Action<bool> action) => _match3UILockChangeActions.Remove(action);

    /// <summary>
    /// Copies before clearing the level's boosters, so the three reads must stay above
    /// ClearStartBoosters.
    /// </summary>
    public void FillStartBoosters(LevelData level)
    {
        _simpleAnimationBoosters.AddRange([.. level.GetStartBoosters(WindowSelect), .. level.GetStartBoosters(SkillEvent)]);
        _chestAnimationBoosters.AddRange(level.GetStartBoosters(ChestEvent));
        level.ClearStartBoosters();
        CountWaiting();
    }

    /// <summary>
    /// Bought boosters join the simple queue, so they are counted and placed before any chest
    /// boosters that still wait.
    /// </summary>
    public void FillBoughtAfterLoseBoosters(LevelData level)
    {
        _simpleAnimationBoosters.AddRange(level.GetStartBoosters(BoughtAfterLose));
        level.ClearStartBoosters();
        CountWaiting();
    }

    /// <summary>Whether boosters are waiting and there is room for them.</summary>
    public bool CanContinuePlacement() => _waitingPieces is > 0 and var pieces && controller.StartBoostersAvailableIndexes().Count >= pieces;

    /// <summary>Starts to place waiting boosters. Returns false if there are none, or no room.</summary>
    public bool ContinuePlacement()
    {
        // Assigning the result also clears both flags when there is no room, which releases input
        // that CheckInputIgnoring had blocked.
        InputIgnoredByBoosters = CanContinuePlacement();
        if (InputIgnoredByBoosters) controller.ExecuteCoroutine(Place());
        return InputIgnoredByBoosters;
    }

    /// <summary>Lets waiting boosters appear after a move, before the next one.</summary>
    public void CheckInputIgnoring()
    {
        // Only blocks input and starts nothing. A later ContinuePlacement either places the
        // boosters or lifts the block.
        if (_waitingPieces > 0) InputIgnoredByBoosters = true;
    }

    public void Dispose()
    {
        // Both queues are emptied before counting, so the count drops to 0 and
        // CanContinuePlacement returns false.
        _simpleAnimationBoosters.Clear();
        _chestAnimationBoosters.Clear();
        CountWaiting();
        InputIgnoredByBoosters = false;
        _match3UILockChangeActions.Clear();
        // The flight that would have unblocked input may have been interrupted.
        SystemController.ViewManager.SetInputEnabled(InputSource.GameFieldProcessChest, true);
    }

    IEnumerator Place()
    {
        yield return new Pause(0.2f);
        // Read after the pause, so the list describes the board as it is when placing begins.
        var free = controller.StartBoostersAvailableIndexes();
        bool isHorizontal = otherRandom.NextDouble() < SystemModel.Match3Levels.StartBoosterLinearHorizontalChance;
        // The simple boosters are placed all or none: with 3 pieces and 2 free cells the whole
        // queue waits.
        if (_simpleAnimationBoosters.Count > 0 && free.Count >= CountPieces(_simpleAnimationBoosters))
        {
            // Must be read before Appear, which empties this queue. If BOOSTER_1 was in it, the
            // direction is flipped for the chest boosters, so true becomes false; otherwise it
            // stays.
            bool turnsNext = _simpleAnimationBoosters.Contains(BoosterType.BOOSTER_1);
            yield return Appear(free, isHorizontal);
            isHorizontal ^= turnsNext;
        }
        // Input remains ignored here, because the chest flag is still set.
        _inputIgnoredBySimpleBoosters = false;
        // A separate list with at most MaxBoostersCount entries. Later ones stay queued for
        // another placement.
        var flying = _chestAnimationBoosters.Take(Match3ChestBoostersPanelController.MaxBoostersCount).ToList();
        if (flying.Count > 0 && free.Count >= CountPieces(flying))
        {
            var views = SystemController.ViewManager;
            // Waits until no window is open and the boosters panel is visible, or until the level
            // is lost.
            yield return new Func<bool>(() => views.IsShowing(Window.LevelFailed) || !views.IsShowingAnyWindow && views.IsShowing(UiPanel.Match3BoostersPanel));
            if (views.IsShowing(Window.LevelFailed) || views.CurrentScene != Scene.Match3)
            {
                // The simple flag is already cleared, so this releases input. The chest queue is
                // left as it is.
                _inputIgnoredByChestBoosters = false;
                yield break;
            }
            yield return FlyFromChest(flying, free, isHorizontal);
        }
        yield return new Pause(0.1f);
        InputIgnoredByBoosters = false;
        // Iterates over a copy, so a handler may unsubscribe while it is being called.
        foreach (var change in _match3UILockChangeActions.ToArray()) change(false);
        FinishedPlacement?.Invoke();
    }

    IEnumerator Appear(List<int> free, bool isHorizontal)
    {
        while (_simpleAnimationBoosters.Count > 0)
        {
            yield return new Pause(AppearInterval);
            foreach (var piece in GetPieces(_simpleAnimationBoosters[0]))
                for (int i = 0; i < piece.count; i++)
                    controller.PlaceBooster(controller.LogicCore.TakeCell(free, piece.type), BroughtPieces.Turn(piece.type, isHorizontal),
                        withoutAppearAnimation: false);
            // Removed only after placing, then counted again. With two simple boosters of one
            // piece each and a chest worth 3 pieces, the count goes 2, 1, 3.
            _simpleAnimationBoosters.RemoveAt(0);
            CountWaiting();
        }
    }

    IEnumerator FlyFromChest(List<BoosterType> boosters, List<int> free, bool isHorizontal)
    {
        var views = SystemController.ViewManager;
        // Taps are blocked under this source until the last line of the method, which also runs
        // when no panel could be shown.
        views.SetInputEnabled(InputSource.GameFieldProcessChest, false);
        var panel = views.Show<Match3ChestBoostersPanelController, List<BoosterType>>(UiPanel.Match3ChestBoostersPanel, boosters);
        if (panel != null)
        {
            panel.Node.MoveToBack();
            if (panel.AvailableBoosters.Count > 0) panel.AvailableBoosters[0].Angle = isHorizontal ? 0 : 90;
            yield return WaitForChest(panel);
            // Below, boosters[i] is paired with the panel's picture i, so a full set has to follow
            // the panel's fixed order.
            if (boosters.Count == Match3ChestBoostersPanelController.MaxBoostersCount) boosters = [.. Match3ChestBoostersPanelController.TripleBoostersOrder];
            for (int i = 0; i < boosters.Count; i++)
                foreach (var piece in GetPieces(boosters[i]))
                    for (int j = 0; j < piece.count; j++)
                        controller.ExecuteCoroutine(Fly(boosters[i], panel.AvailableBoosters[i], controller.LogicCore.TakeCell(free, piece.type),
                            BroughtPieces.Turn(piece.type, isHorizontal), i * FlightInterval, isHorizontal));
            // Lasts one interval longer than the last flight, so pictures are not destroyed in the
            // air. With three boosters the last lands after 0.9 seconds and the wait takes 1.1.
            yield return new Pause(FlightDuration + FlightInterval * boosters.Count);
            panel.DestroyBoostersVisual();
            views.Hide(UiPanel.Match3ChestBoostersPanel);
            // Matches the Take in Place: the boosters that flew are the first ones in the queue.
            _chestAnimationBoosters.RemoveRange(0, boosters.Count);
            CountWaiting();
        }
        views.SetInputEnabled(InputSource.GameFieldProcessChest, true);
    }

    /// <summary>Waits until the boosters are visible. A tap opens the chest at once, because players see it before every level.</summary>
    static Func<bool> WaitForChest(Match3ChestBoostersPanelController panel)
    {
        double end = Engine.Current.Clock.Time + Match3ChestBoostersPanelController.BoostersAnimationEndTime;
        return () =>
        {
            // Time is checked before the tap, so Hurry is not called once the animation has ended.
            if (Engine.Current.Clock.Time >= end) return true;
            if (!Engine.Current.Input.WentDown()) return false;
            panel.Hurry();
            return true;
        };
    }

    IEnumerator Fly(BoosterType booster, Node picture, int cell, uint code, float delay, bool isHorizontal)
    {
        // Gives the booster the same size on the board as on the panel.
        float scale = 1080 / SystemController.CameraManager.GameFieldCameraSettings.Size * 0.64f;
        var position = picture.Position;
        yield return controller.VfxController?.Boosters.ShowChestBoostersFlyVFX(
            new Vector3(position, 0), GameFieldGeometricUtil.IndexToPosition(cell, false, false),
            delay, FlightDuration, booster, scale, picture.Angle, cell, picture, isHorizontal);
        // Runs after the flight, so the piece replaces the arriving picture and needs no appear
        // animation.
        controller.PlaceBooster(cell, code, withoutAppearAnimation: true);
    }

    /// <summary>
    /// A booster without a configuration yields no pieces and so needs no room.
    /// </summary>
    static List<StartBoosterGenerateModel> GetPieces(BoosterType booster) => SystemModel.Boosters.GetStartBoosterByType(booster)?.generate ?? [];
    /// <summary>
    /// Counts cells, not boosters: one that generates 1 piece of one type and 2 of another counts
    /// as 3.
    /// </summary>
    static int CountPieces(IEnumerable<BoosterType> boosters) => boosters.SelectMany(GetPieces).Sum(static piece => piece.count);

    /// <summary>Boosters from the chest come after all others.</summary>
    void CountWaiting() => _waitingPieces = CountPieces(_simpleAnimationBoosters.Count > 0 ? _simpleAnimationBoosters : _chestAnimationBoosters);
}
