/*
 * Shows one goal as a picture with a number, a completed mark or a defeat mark, as its format
 * demands. Clone copies the node and Init ties the copy to a goal by subscribing Follow to its
 * changes, which OnDestroy undoes. Each change goes through Follow to Count, at once or after a
 * delay, and ShowCount draws the result from the presenter's own tally.
 */
using System.Globalization;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using match3.model;
using model.config;
using sound;
using static match3.model.GoalData;

namespace ui.hud;

/// <summary>
/// A goal of a level wherever it is shown: its picture, what is left of it, and a mark once it is reached. On the board it follows
/// the pieces that fly to it.
/// </summary>
public sealed class Match3GoalPresenter : Component
{
    public enum Format
    {
        Remaining = 0,

        /// <summary>Beside the board: every piece that arrives makes the picture jump.</summary>
        RemainingField = 1,

        CurrentMax = 2,
        StartMatchGoal = 3,
        Prelose = 4,
    }

    const float JumpHeight = 20;

    [Bound] Image _image;
    [Bound] Label _counter;
    [Bound] Node _completedImage, _defeatImage;

    /// <summary>By colour, the first one being 1.</summary>
    [Bound] List<Sprite> _chipSprites;

    [Bound] Dictionary<GOAL_TYPE, Sprite> _sprites;
    GoalData? _goal;
    Format _format;
    /// <summary>
    /// Starts at the goal's own figure and then grows by what has arrived here, so it lags behind
    /// the goal while delayed changes are under way.
    /// </summary>
    int _reached;

    public GoalData? Goal => _goal;

    /// <summary>
    /// A count of int.MaxValue marks a goal without an end: it is never met, and what is shown is
    /// the amount reached, not the amount left.
    /// </summary>
    bool IsOpenEnded => _goal!.count == int.MaxValue;
    bool IsMet => !IsOpenEnded && _reached >= _goal!.count;

    /// <summary>A presenter like this one for a goal.</summary>
    public Match3GoalPresenter Clone(GoalData goal, Node parent, Format format)
    {
        var copy = Node.Clone(parent).Require<Match3GoalPresenter>();
        copy.Init(goal, format);
        return copy;
    }

    protected override void OnDestroy() => _goal?.ReachedChange -= Follow;

    void Init(GoalData goal, Format format)
    {
        (_goal, _format, _reached) = (goal, format, goal.Reached);
        // Colours start at 1 and the list at 0, so colour 3 takes index 2; colour 0 is treated as
        // 1. A type without an entry gets no sprite.
        _image.Sprite = goal.type == GOAL_TYPE.COLOR ? _chipSprites[(int)Math.Max(goal.color, 1) - 1] : _sprites.GetValueOrDefault(goal.type);
        goal.ReachedChange += Follow;
        Node.ActiveSelf = true;
        ShowCount();
    }

    void Follow(int value, float delay)
    {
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
        // Arrivals after the goal is met are dropped, so the sound is not played twice. The last
        // one may overshoot: 9 of 10 plus 3 makes 12, which shows the mark and not -2.
        if (IsMet) return;
        _reached += value;
        ShowCount();
        if (_format == Format.RemainingField) Jump();
        if (IsMet && _format != Format.CurrentMax) SoundManager.Play(AudioClipType.GoalCompletion);
    }

    void ShowCount()
    {
        // CurrentMax keeps its number even when the goal is met, the other formats lose it then,
        // and StartMatchGoal has none at all, only one of the two marks.
        bool showsCount = _format is Format.CurrentMax || !IsMet && _format != Format.StartMatchGoal;
        _counter.Node.ActiveSelf = showsCount;
        // With 4 of 10 reached, CurrentMax gives "4/10" and the other formats "6"; an open-ended
        // goal gives "4".
        _counter.Text = (_format == Format.CurrentMax && !IsOpenEnded ? $"{_reached}/{_goal!.count}" : $"{(IsOpenEnded ? _reached : _goal!.count - _reached)}").ToString(CultureInfo.InvariantCulture);
        _completedImage.ActiveSelf = !showsCount && IsMet;
        _defeatImage.ActiveSelf = _format == Format.StartMatchGoal && !IsMet;
    }

    void Jump()
    {
        // Finishing the previous jump first brings the picture back to its place. Otherwise the
        // position read below could be one in mid-air, and quick arrivals would move the picture
        // further up each time.
        Engine.Current.Tweens.Kill(_image, complete: true);
        var picture = _image.Node;
        var rest = picture.AnchoredPosition;
        new Sequence().WithTarget(picture).WithId(_image)
            .Insert(0, picture.TweenScale(new System.Numerics.Vector2(1.1f, 0.9f), 0.1f))
            .Insert(0.1, picture.TweenScale(1, 0.1f))
            .Insert(0.1, picture.TweenAnchoredY(rest.Y + JumpHeight, 0.2f).WithEase(Ease.OutBack))
            .Insert(0.3, picture.TweenAnchoredY(rest.Y, 0.2f).WithEase(Ease.OutBack))
            .Insert(0, _counter.Node.TweenScale(1.3f, 0.1f))
            .Insert(0.1, _counter.Node.TweenScale(1, 0.3f));
    }
}
