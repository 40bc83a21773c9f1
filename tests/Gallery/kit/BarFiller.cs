/*
 * Repeater calls Show with a rising round number, which picks the next value in a circle and sends
 * it to a single display. A bound label selects the slider with animated text. Without one, the
 * first of bar, presenter and animator found below the node gets the value, so the order of the
 * checks decides.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;
using spares.hud;
using views.kit.progress;
using views.kit.recipes;

namespace gallery.kit;

/// <summary>Fills a progress display step by step, and empties it when it is full.</summary>
sealed class BarFiller : Repeater
{
    [Bound] float[] _values = [0.25f, 0.5f, 0.8f, 1, 0];
    [Bound] bool _slowly;

    /// <summary>Shows the progress shortly before the end.</summary>
    [Bound] Label? _words;

    protected override void Show(int round)
    {
        // With the default values, round 4 empties the display and round 5 starts again at 0.25.
        float value = _values[round % _values.Length];
        if (_words != null)
            ReadyToUseAnimations.DoAnimatedFillDynamicTime(Node.GetBelow<Slider>()!, 2, value, playProgressBarSound: value > 0,
                punchTextScale: true, _words, value.ToString("P0", CultureInfo.InvariantCulture));
        else if (Node.GetBelow<ProgressBar>() is { } bar) Load(bar, value);
        else if (Node.GetBelow<ProgressPresenter>() is { } presenter) presenter.Value = value;
        else Node.GetBelow<VisualProgressAnimator>()!.DoProgress(value, 0.8f, slowDownAtEnd: _slowly);
    }

    static void Load(ProgressBar bar, float value)
    {
        if (value == 0) bar.ResetProgress();
        bar.SetSize(85.5f);
        bar.SetSmoothPercent(value);
    }
}
