using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;

namespace views.kit.recipes;

/// <summary>
/// Ready-made animations for windows, panels and icons. Returned sequences are already playing, but can still be added to others. Sizes and positions
/// are in the element's own units.
/// </summary>
public static partial class ReadyToUseAnimations
{
    const float CountTime = 1;

    /// <summary>Makes a number count to another one.</summary>
    public static Tween AnimateTextValueChange(Label text, long currentValue, long targetValue) =>
        Count(text, currentValue, targetValue, static value => value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Makes a duration count to another one.</summary>
    public static Tween AnimateEndlessRewardTextValueChange(Label text, long currentMinutes, long targetMinutes) =>
        Count(text, currentMinutes, targetMinutes,
            static minutes => TimeUtility.FormatMillisecondsToTwoTimeValues(TimeUtility.ConvertMinutesToMilliseconds(minutes)));

    /// <summary>Shows briefly, in large letters next to an icon, what it has gained.</summary>
    /// <param name="right">Whether the text is placed to the right of the icon's left side.</param>
    public static void AnimateIconMTText(
        Sequence sequence, Label text, bool right = false, float hideStartTime = 0.8f, float appearStartTime = 0.1f, float margin = 50)
    {
        const float fadeTime = 0.1f;
        text.Node.Scale = new Vector2(2);
        text.Padding = right ? new Vector4(0, 0, margin, 0) : new Vector4(margin, 0, 0, 0);
        sequence.Insert(appearStartTime, text.TweenAlpha(1, fadeTime)).Insert(hideStartTime, text.TweenAlpha(0, fadeTime));
    }

    /// <summary>Makes a text jump, optionally with a new text.</summary>
    public static void DoPunchTextChange(Sequence sequence, Label textMesh, Vector2 punchForce, string? newText, float delay, float duration)
    {
        sequence.Insert(delay, textMesh.Node.PunchScale(punchForce, duration, vibrato: 1));
        if (newText != null) sequence.InsertCall(delay, () => textMesh.Text = newText);
    }

    /// <summary>Makes a line rise from below while fading in.</summary>
    public static Sequence MakeBottomTextAppearAnimation(
        Label textMesh, float moveDuration = 0.8f, float fadeDuration = 0.5f, float moveYDelta = 100, float delay = 1)
    {
        var place = textMesh.Node.LocalPosition;
        textMesh.Alpha = 0;
        textMesh.Node.LocalPosition = place - new Vector2(0, moveYDelta);
        return new Sequence().WithTarget(textMesh)
            .Insert(delay, textMesh.TweenAlpha(1, fadeDuration))
            .Insert(delay, textMesh.Node.TweenLocal(place, moveDuration));
    }

    public static void AnimateFadeOutHide(Sequence sequence, CanvasGroup canvasGroup) => sequence.Insert(0, canvasGroup.TweenAlpha(0, 0.05f));

    /// <summary>Prepares elements for scaling in.</summary>
    public static void SetZeroScale(params ReadOnlySpan<Node> elements)
    {
        foreach (var element in elements) element.Scale = Vector2.Zero;
    }

    static Tween Count(Label text, long from, long to, Func<long, string> write) =>
        To.Value(() => from, value => text.Text = write(value), to, CountTime, text);
}
