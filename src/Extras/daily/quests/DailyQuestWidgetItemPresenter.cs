/*
 * Draws one task as a picture, a bar and a count, and animates the bar when there is new progress.
 * Clone copies the template node and binds the copy to a quest; HasProgress and GetFillSequence
 * need that quest, so they are meant for copies. Init shows the state the player last saw, and
 * GetFillSequence leads from there to the current one. Nothing here changes oldCollectedCount, so
 * HasProgress stays true after the animation until other code updates it.
 */
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.user;
using services;
using sound;
using System.Globalization;
using System.Numerics;
using views;

namespace daily.quests;

/// <summary>A small view of a task, with its picture and progress.</summary>
public sealed class DailyQuestWidgetItemPresenter : BaseViewCoreController
{
    const float FillStart = 0.2f, FillTime = 1.3f, FadeTime = 0.2f;

    [Bound] Image _icon;
    [Bound] Slider _slider;
    [Bound] Label _sliderText, _progressChange;
    [Bound] CanvasGroup _progress;
    [Bound] Node _checkmark;

    DailyQuestData _quest = null!;

    /// <summary>Whether there is progress that the player has not seen.</summary>
    public bool HasProgress => _quest.oldCollectedCount < _quest.collectedCount;

    public DailyQuestWidgetItemPresenter Clone(Node parent, DailyQuestData quest)
    {
        var copy = Node.Clone(parent).Require<DailyQuestWidgetItemPresenter>();
        copy.Init(quest);
        return copy;
    }

    /// <summary>Fills the bar from the progress that the player last saw.</summary>
    public Sequence GetFillSequence()
    {
        // The old count is copied now, so the bar still starts from it if the quest's value is
        // updated before the animation runs.
        var (quest, old) = (_quest, _quest.oldCollectedCount);
        // Uses the unclamped count to show the whole gain: from 8 of 10, a gain of 5 shows +5
        // while the bar stops at 10.
        _progressChange.Text = string.Create(CultureInfo.InvariantCulture, $"+{quest.notClampedCollectedCount - old}");
        var filling = new Sequence().WithTarget(this)
            .InsertCall(0.1, static () => SoundManager.Play(AudioClipType.mg_deductive_right1))
            .InsertCall(0.2, static () => SoundManager.Play(AudioClipType.mg_deductive_right2))
            .InsertCall(0.3, static () => SoundManager.Play(AudioClipType.mg_deductive_right3))
            .Insert(0.1, _progressChange.TweenAlpha(1, 0.1f))
            .Insert(0.1, _progressChange.Node.TweenScale(1, 0.3f).From(new Vector2(0.5f)).WithEase(Ease.OutBack))
            .Insert(1.1, _progressChange.TweenAlpha(0, 0.1f))
            .Insert(FillStart, _icon.Node.PunchScale(new Vector2(0.25f), 0.5f, vibrato: 1))
            .Insert(FillStart, To.Value(() => old, ShowCount, (float)quest.collectedCount, FillTime, this))
            .InsertCall(FillStart + 0.1, static () => SoundManager.Play(AudioClipType.progressbar));
        if (quest.collectedCount < quest.targetCount) return filling;
        // Read once, before the inserts below lengthen the sequence, so that all of them are timed
        // from the end of the filling.
        double full = filling.Duration;
        return filling
            .InsertCall(full, VibrationController.Pulse)
            .Insert(full, _progress.TweenAlpha(0, FadeTime))
            .Insert(full + FadeTime, _checkmark.TweenScale(1, 0.3f).WithEase(Ease.OutBack));
    }

    void Init(DailyQuestData quest)
    {
        _quest = quest;
        if (quest.loadedImage is Sprite picture) _icon.Sprite = picture;
        ShowCount(quest.oldCollectedCount);
        _progressChange.Alpha = 0;
        // Judged by the old count: a task completed since then still starts with its bar, which
        // GetFillSequence later swaps for the checkmark.
        bool wasDone = quest.oldCollectedCount >= quest.targetCount;
        _progress.Alpha = wasDone ? 0 : 1;
        _checkmark.Scale = wasDone ? Vector2.One : Vector2.Zero;
    }

    void ShowCount(float count)
    {
        _slider.Value = count / _quest.targetCount;
        // The cast drops the fraction, so while the bar glides, 2.9 of 5 still reads 2/5.
        _sliderText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)count}/{_quest.targetCount}");
    }
}
