/*
 * Shows one goal and follows its progress. Clone makes a copy, and Init gives it a goal, a picture
 * and a subscription to progress. Each change passes through Follow, which may wait for a flying
 * piece, to Count, which updates the number, plays the jump or coin effect and marks the goal once
 * reached. The presenter keeps its own count, which can lag behind the goal while pieces are in
 * the air. The format decides on text, effects and sound.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.particles;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using match3.model;
using model.config;
using sound;
using views.kit.buttons;
using views.kit.recipes;
using static match3.model.GoalData;

namespace level.panels;

/// <summary>
/// A goal of a level, wherever it is shown: its picture, the remaining number, and a mark once it is reached. On the board it counts the pieces that
/// fly to it.
/// </summary>
public sealed class Match3GoalPresenter : Component
{
    public enum Format
    {
        Remaining = 0,

        /// <summary>Next to the board: every arriving piece makes the picture jump.</summary>
        RemainingField = 1,

        /// <summary>
        /// Shows progress and target, such as 3/10.
        /// </summary>
        CurrentMax = 2,

        /// <summary>Only shows whether it was reached.</summary>
        StartMatchGoal = 3,

        /// <summary>
        /// Counts down and sounds like Remaining, without jumps.
        /// </summary>
        Prelose = 4,
    }

    const float JumpHeight = 20, MarkTime = 0.35f;

    [Bound] Image _image;
    [Bound] Label _counter;
    [Bound] Node _completedImage, _defeatImage;
    [Bound] PointEventsReceiver _eventsReceiver;

    /// <summary>Plays for every coin of magic time.</summary>
    [Bound] ParticleSystem _coinsCollectEffect;

    /// <summary>By colour, starting with 1.</summary>
    [Bound] List<Sprite> _chipSprites;

    /// <summary>By colour, for levels in which all painted crates have the same one.</summary>
    [Bound] List<Sprite> _crateSprites;

    /// <summary>Pictures of goals other than pieces and obstacles, which define their own.</summary>
    [Bound] Dictionary<GOAL_TYPE, Sprite> _covers;
    /// <summary>
    /// Null until Init, so the presenter that only serves as a template for copies has none.
    /// </summary>
    GoalData? _goal;
    Format _format;
    int _reached;
    Sequence? _counterJump, _tapJump;
    Tween? _coinBounce;

    public GoalData? Goal => _goal;

    /// <summary>
    /// The largest int stands for a goal without a target. It counts up and is never met.
    /// </summary>
    bool IsUnbounded => _goal!.count == int.MaxValue;
    bool IsMet => !IsUnbounded && _reached >= _goal!.count;

    /// <summary>Creates a copy for another goal.</summary>
    public Match3GoalPresenter Clone(GoalData goal, Node parent, Format format)
    {
        var copy = Node.Clone(parent).Require<Match3GoalPresenter>();
        copy.Init(goal, format);
        return copy;
    }

    protected override void OnDestroy() => UnSubscribe();

    void Init(GoalData goal, Format format)
    {
        (_goal, _format, _reached) = (goal, format, goal.Reached);
        _image.Sprite = FindPicture(goal);
        // IsMet needs the fields set above. A goal that is already reached has nothing left to
        // follow.
        if (!IsMet) goal.ReachedChange += Follow;
        if (format == Format.RemainingField) _eventsReceiver.OnPointerClicked += _ => JumpWhenTapped();
        Node.ActiveSelf = true;
        ShowCount();
    }

    /// <summary>
    /// Colours start with 1 and lists with 0, so colour 3 takes the picture at index 2, and a
    /// missing colour 0 counts as 1. Painted crates use a coloured picture only if the level has
    /// exactly one crate colour; with none or several they fall through to the general pictures.
    /// </summary>
    Sprite? FindPicture(GoalData goal) => goal.type switch
    {
        GOAL_TYPE.COLOR => _chipSprites[(int)Math.Max(goal.color, 1) - 1],
        GOAL_TYPE.COLOR_BOX when FindCrateColors() is [var color] => _crateSprites[(int)color - 1],
        _ => _covers.GetValueOrDefault(goal.type) ?? BaseController.SystemController.ResourceManager.FindSprite(BoardKind.Of(goal.type)?.Icon),
    };

    /// <summary>
    /// Unpainted crates, with colour 0, are left out. Empty without a level.
    /// </summary>
    static uint[] FindCrateColors() =>
        [.. BaseController.SystemController.User.LevelData?.cells.Where(static cell => GameFieldCellData.GetType(cell) == GameFieldCellData.TYPE.BOX)
            .Select(GameFieldCellData.GetColor).Where(static color => color > 0).Distinct() ?? []];

    /// <summary>
    /// Runs when the goal is met and again on destruction; removing a handler twice does no harm.
    /// </summary>
    void UnSubscribe() => _goal?.ReachedChange -= Follow;

    /// <summary>Counts down when a piece arrives, unless the goal is hidden by then.</summary>
    void Follow(int value, float delay)
    {
        // A change that comes while the goal is hidden is dropped, not added later.
        if (!IsActive) return;
        if (delay > 0) CountLater(value, delay).Forget();
        else Count(value);
    }

    async Task CountLater(int value, float delay)
    {
        await Wait.Seconds(delay);
        // The presenter may have been destroyed during the wait.
        if (Exists) Count(value);
    }

    void Count(int value)
    {
        // Delayed pieces can still arrive after the goal is met, since unsubscribing does not stop
        // their waits. Ignoring them keeps the mark and sound from repeating.
        if (IsMet) return;
        // May exceed the target: 9 of 10 plus 3 gives 12, which is met, and ShowCount hides the
        // counter.
        _reached += value;
        ShowCount();
        if (_format == Format.RemainingField)
        {
            if (_goal!.type == GOAL_TYPE.BONUS) CollectCoin();
            else JumpWhenCounted();
        }
        if (!IsMet) return;
        UnSubscribe();
        if (_format == Format.RemainingField) _completedImage.TweenScale(1, MarkTime).From(Vector2.Zero).WithEase(Ease.OutBack);
        if (_format is not (Format.CurrentMax or Format.StartMatchGoal)) SoundManager.Play(AudioClipType.GoalCompletion);
    }

    void ShowCount()
    {
        bool showsCount = _format != Format.StartMatchGoal && !IsMet;
        _counter.Node.ActiveSelf = showsCount;
        // With 3 of 10 reached, this is 3/10 for CurrentMax and 7 for the others; a goal without a
        // target just shows 3.
        _counter.Text = IsUnbounded ? Write($"{_reached}")
            : _format == Format.CurrentMax ? Write($"{_reached}/{_goal!.count}")
            : Write($"{_goal!.count - _reached}");
        _completedImage.ActiveSelf = IsMet;
        _defeatImage.ActiveSelf = _format == Format.StartMatchGoal && !IsMet;

        static string Write(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
    }

    void JumpWhenTapped()
    {
        // A tap never interrupts a jump that is still running.
        if (_tapJump is { IsActive: true } || _counterJump is { IsActive: true }) return;
        _tapJump = ReadyToUseAnimations.DoJumpingSequence(_image.Node);
    }

    void JumpWhenCounted()
    {
        // Pieces that arrive during the 0.6 seconds of a jump are counted without starting
        // another.
        if (_counterJump is { IsActive: true }) return;
        // Finishes the tap's jump first; otherwise the height read below could be one in mid-air,
        // and the picture would come to rest there.
        _tapJump?.Kill(complete: true);
        var picture = _image.Node;
        float rest = picture.AnchoredPosition.Y;
        _counterJump = new Sequence().WithTarget(picture)
            .Insert(0, picture.TweenScale(new Vector2(1.1f, 0.9f), 0.1f))
            .Insert(0.1, picture.TweenScale(1, 0.1f))
            .Insert(0.1, picture.TweenAnchoredY(rest + JumpHeight, 0.2f).WithEase(Ease.OutBack))
            .Insert(0.3, picture.TweenAnchoredY(rest, 0.2f).WithEase(Ease.OutBack))
            .Insert(0.4, picture.TweenScale(new Vector2(1.1f, 0.9f), 0.1f))
            .Insert(0.5, picture.TweenScale(1, 0.1f))
            .Insert(0, _counter.Node.TweenScale(1.3f, 0.1f))
            .Insert(0.1, _counter.Node.TweenScale(1, 0.3f));
    }

    void CollectCoin()
    {
        // Unlike the jump, every coin restarts the bounce. The scale is reset because a stopped
        // bounce leaves the picture enlarged, and the new one would return to that size.
        _coinBounce?.Kill();
        _image.Node.Scale = Vector2.One;
        _coinBounce = _image.Node.TweenScale(1.13f, 0.1f).WithEase(Ease.Linear).Looped(2, yoYo: true);
        _coinsCollectEffect.Play();
    }
}
