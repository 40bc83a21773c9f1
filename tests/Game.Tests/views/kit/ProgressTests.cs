/*
 * Checks bars and circles that show progress, by setting or animating a value on a KitStage and
 * reading back what is shown after some stage time. With offsets, the shown place differs from the
 * value given, because room is kept free around a milestone. The last test covers the lock that a
 * running fill puts on its window, and ends the fill in several ways to see that the lock is
 * released.
 */
using engine.ui;
using views;
using views.kit.progress;
using views.kit.recipes;

namespace tests.views.kit;

public sealed class ProgressTests : IDisposable
{
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void The_filling_of_a_bar_leaves_room_for_its_milestones()
    {
        // The milestone at 5 keeps 0.5 free on both sides, so values from 0 to 5 are spread over 0
        // to 4.5 and those from 5 to 10 over 5.5 to 10. For example 2.5 becomes 2.25, and 7.5
        // becomes 5.5 + 2.25 = 7.75. The milestone itself stays at 5.
        var bar = _stage.Show<SliderWithOffsets>("<sliderWithOffsets size='100x20' max='10' offsets='5,0.5,0.5' />");
        foreach (var (value, place) in new[] { (0, 0), (2.5f, 2.25f), (5, 5), (7.5f, 7.75f), (10, 10) }) Assert.Equal(place, bar.CalcProgress(value), 0.0001f);
        bar.Value = 7.5f;
        // The bar returns the place after the offsets, not the 7.5 that was assigned.
        Assert.Equal(7.75f, bar.Value, 0.0001f);
        bar.SetMaxValueWithOffsetsUpdate(20);
        // The authored offset of 5 is multiplied by the new maximum: 5 * 20 = 100.
        Assert.Equal(100, bar.Offsets[0].X);
    }

    /// <summary>
    /// The bar with offsets ends elsewhere: 0.7 is two fifths of the way from 0.5 to 1, and the
    /// room for it starts at 0.6, so it is shown at 0.6 + 0.4 * 0.4 = 0.76.
    /// </summary>
    [Theory]
    [InlineData("<slider size='100x20' name='bar' class='SliderAnimator' slider='bar' />", 0.7f)]
    [InlineData("<sliderWithOffsets size='100x20' name='bar' class='SliderAnimator' slider='bar' offsets='0.5,0.1,0.1' />", 0.76f)]
    [InlineData("<box class='CircleFillHandler CircleProgressAnimator'><image name='circleFillImage' /></box>", 0.7f)]
    [InlineData("<image class='SimpleCircleProgressAnimator' />", 0.7f)]
    public void Every_progress_animation_ends_at_its_value(string view, float end)
    {
        var shown = _stage.Show<VisualProgressAnimator>(view);
        shown.SetProgress(0);
        foreach (bool slowly in new[] { false, true })
        {
            shown.DoProgress(0.7f, 1, slowDownAtEnd: slowly);
            // Slowing down at the end makes the animation longer than the duration passed in, so
            // that round gets 1.7 seconds instead of 1.05.
            _stage.Pass(slowly ? 1.7 : 1.05);
            Assert.Equal(end, shown.GetProgress(), 0.0001f);
            // Without going back to 0, the second round would start at its end value and prove
            // nothing.
            shown.SetProgress(0);
        }
    }

    [Fact]
    public void The_duration_of_a_fill_depends_on_its_length_and_the_text_changes_near_its_end()
    {
        var bar = _stage.Show<SliderWithOffsets>("<sliderWithOffsets size='100x20' max='10'><text name='words'>old</text></sliderWithOffsets>");
        var words = bar.Node.GetBelow<engine.text.Label>()!;
        bar.Value = 2;
        var filling = ReadyToUseAnimations.DoAnimatedFillDynamicTime(bar, 2, 7, playProgressBarSound: false, textMesh: words, progressBarText: "new");
        // Going from 2 to 7 covers half of the bar and takes one second. The text is still old
        // after 0.85 seconds and new after 1.05.
        Assert.Equal(1, filling.Duration, 0.001);
        _stage.Pass(0.85);
        Assert.Equal("old", words.Text);
        _stage.Pass(0.2);
        Assert.Equal(("new", 7f), (words.Text, bar.Value));
    }

    [Theory]
    [InlineData("complete")]
    [InlineData("killed")]
    [InlineData("part of another")]
    [InlineData("without its bar")]
    public void A_bar_continues_from_the_last_value_shown_and_always_unblocks_its_window(string end)
    {
        var window = _stage.Show("<box alpha='1'><slider name='slider' size='100x20' /><box class='SliderAnimationSaver' slider='slider' /></box>")
            .Add<Locked>();
        var bar = window.Node.GetBelow<SliderAnimationSaver>()!;
        // The new value is remembered under its key as soon as the fill starts, while the slider
        // still shows 0. Every case expects to start from 0, so a value remembered under "way"
        // must not reach the next case.
        Assert.True(bar.UpdateSliderValue("way", 0.6f, window, out var filling));
        Assert.Equal((0f, 0.6f, false), (bar.SliderValue, SliderAnimationSaver.GetOldValue("way"), window.Node.Get<CanvasGroup>()!.Interactable));
        if (end == "killed") filling!.Kill();
        // A sequence that has been appended to another ends with it, so killing the outer one has
        // to release the lock too.
        if (end == "part of another") new engine.tweens.Sequence().Append(filling!).Kill();
        if (end == "without its bar") bar.SliderRect.Destroy();
        // Only the complete case gets enough time for the whole fill. In the others the lock has
        // to be gone almost at once.
        _stage.Pass(end == "complete" ? 1.1 : 0.1);
        Assert.False(window.LocalLock);
        // Asked for the value it has already reached, the bar reports that there is nothing to
        // animate. In the other three cases the condition is false before the call, so it is not
        // made.
        Assert.False(end == "complete" && bar.UpdateSliderValue("way", 0.6f, window, out _));
    }
}

/// <summary>A window that only tests the lock.</summary>
sealed class Locked : BaseUIController;
