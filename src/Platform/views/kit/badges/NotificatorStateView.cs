using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using views.kit.recipes;

namespace views.kit.badges;

/// <summary>The look of a badge in one of its states, with or without a number.</summary>
public sealed class NotificatorStateView : Component
{
    const float Duration = 0.3f, PunchDuration = 0.75f;
    const int HighestCount = 99;

    [Bound] Label? _count;

    /// <summary>The look without a number, for news that needs no attention.</summary>
    [Bound] Sprite? _quiet;

    Sprite? _loud;
    int? _shownCount;
    Sequence? _moving;

    CanvasGroup Group => field ??= Node.GetOrAdd<CanvasGroup>();

    public void Enter(int count)
    {
        _moving?.Kill();
        Node.ActiveSelf = true;
        Node.Scale = Vector2.Zero;
        Group.Alpha = 0;
        _moving = new Sequence().WithTarget(this).Insert(0, Group.TweenAlpha(1, Duration)).Insert(0, Node.TweenScale(1, Duration).WithEase(Ease.OutBack));
        UpdateCount(count);
    }

    public void Exit()
    {
        _moving?.Kill();
        _moving = new Sequence().WithTarget(this).Insert(0, Group.TweenAlpha(0, Duration)).Insert(0, Node.TweenScale(0, Duration).WithEase(Ease.InBack));
    }

    /// <summary>A new number appears with a small jump. Without a number, the badge only attracts attention.</summary>
    public void UpdateCount(int count)
    {
        if (_count == null) return;
        count = Math.Min(count, HighestCount);
        string text = count == 0 ? "!" : count.ToString(CultureInfo.InvariantCulture);
        if (_shownCount is null || _shownCount == count) _count.Text = text;
        else ReadyToUseAnimations.DoPunchTextChange(new Sequence().WithTarget(_count), _count, new Vector2(0.3f), text, 0, PunchDuration);
        _shownCount = count;
        if (_quiet == null || Node.Get<Image>() is not { } picture) return;
        _loud ??= picture.Sprite;
        picture.Sprite = count == 0 ? _quiet : _loud;
        _count.Enabled = count > 0;
    }
}
