using System.Numerics;
using engine.tweens;
using engine.ui;
using model.config;
using sound;
using static rewards.RewardItemEffectType;

namespace rewards;

/// <summary>Animations in which rewards appear and prepare to leave.</summary>
public static class RewardsAnimations
{
    const float Frame = 1 / 60f, GlowTime = 0.3f, FlightTime = 18 * Frame;

    /// <summary>Height of the flight above the reward's final position, as a multiple of its size.</summary>
    const float FlightHeight = 1.3f;

    public static Sequence MakeCanvasGroupAlphaAnimation(RewardItemPresenter cell, float duration, float delay, float endingAlpha) =>
        new Sequence().WithTarget(cell.Node).Insert(delay, cell.ItemCanvas.TweenAlpha(endingAlpha, duration));

    /// <summary>Grows from nothing with a burst, and keeps a glow behind the picture.</summary>
    public static Sequence MakeAppearFromZeroScaleAnimation(RewardItemPresenter cell, float delay = 0)
    {
        var node = cell.Node;
        node.Scale = Vector2.Zero;
        SoundManager.Play(AudioClipType.reward_appear, delay: delay);
        return new Sequence().WithTarget(node)
            .Insert(delay, node.TweenScale(1.3f, 13 * Frame))
            .InsertCall(delay + 9 * Frame, () =>
            {
                ShowGlowEffect(cell, 0.2f);
                cell.GetExistingEffect(EnableFromZeroScale)?.ActiveSelf = true;
            })
            .Insert(delay + 14 * Frame, node.TweenScale(0.9f, 8 * Frame))
            .Insert(delay + 23 * Frame, node.TweenScale(1, 9 * Frame));
    }

    /// <summary>Flies to its position from elsewhere while it appears: up, past its position, and down to it.</summary>
    public static void FlyOut(RewardItemPresenter cell, Vector2 from, float delay)
    {
        var (node, place) = (cell.Node, cell.Node.Position);
        float above = place.Y + FlightHeight * node.Size.Y * (node.Parent?.WorldScale.Y ?? 1);
        var way = TweenPath.Bezier(from, place, new Vector2(float.Lerp(from.X, place.X, 0.3f), above), place with { Y = above });
        node.Follow(_ => way, FlightTime, inWorld: true).WithEase(Ease.OutSine).After(delay);
    }

    /// <summary>Counts up to the amount of the reward, which then briefly grows.</summary>
    public static Sequence SetValueAnimated(RewardItemPresenter cell, float delay, int oldValue, float fillDuration)
    {
        const float step = 0.5f / 7;
        cell.SetValue(oldValue);
        double pulse = delay + fillDuration - 7 * step;
        var text = cell.RewardCountText.Node;
        return new Sequence().WithTarget(cell.Node)
            .Insert(delay, To.Value(() => (float)oldValue, value => cell.SetValue((int)value), cell.Reward.Value, fillDuration, cell))
            .Insert(pulse, text.TweenScale(0.9f, step))
            .Insert(pulse + step, text.TweenScale(1.3f, 4 * step))
            .Insert(pulse + 5 * step, text.TweenScale(1, 2 * step));
    }

    /// <summary>Grows, then replaces the glow by a trail.</summary>
    public static void MakeBeforeFlyToCounterAnimation(RewardItemPresenter cell, Sequence sequence, float increaseDuration) => sequence
        .Insert(0, cell.Node.TweenScale(1.25f, increaseDuration))
        .InsertCall(increaseDuration, () =>
        {
            cell.GetExistingEffect(RewardBeforeFlyStart)?.ActiveSelf = true;
            HideGlowEffect(cell);
            cell.GetExistingEffect(RewardTrail)?.ActiveSelf = true;
        });

    public static void ShowGlowEffect(RewardItemPresenter cell, float duration = GlowTime)
    {
        if (cell.GetExistingEffect(Backglow) is not { } glow) return;
        glow.ActiveSelf = true;
        glow.TweenScale(glow.Scale, duration).From(Vector2.Zero);
    }

    public static void HideGlowEffect(RewardItemPresenter cell, float duration = GlowTime)
    {
        if (cell.GetExistingEffect(Backglow) is { } glow) glow.TweenScale(0, duration).OnComplete(() => glow.ActiveSelf = false);
    }
}
