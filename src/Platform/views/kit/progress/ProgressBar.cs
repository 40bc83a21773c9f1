/*
 * Keeps the reached progress as a number and shows it as the width of a picture and, if the size
 * of the download is known, as a caption. Each change first stops the running movement, then sets
 * or animates the width, and stores the new progress at once, so the number can be ahead of the
 * visible bar. Only a reset lowers it. Hints run independently in their own loop.
 */
using System.Collections;
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using model.config;

namespace views.kit.progress;

/// <summary>A progress bar with hints to read. It never moves backwards.</summary>
public sealed class ProgressBar : BaseViewCoreController
{
    /// <summary>Smaller steps are invisible.</summary>
    const float SmallestStep = 0.01f;

    const float CompletionTime = 0.1f;

    [Bound] Image _fillImage;
    [Bound] Label? _loaderText, _sizeLoaderText, _randomText;
    [Bound] string _localeText = "loading_text_";
    [Bound] float _randomTextCd = 5, _fullLoadTime = 10, _minSize, _maxSize;
    /// <summary>
    /// Zero means unknown, which selects the plain caption.
    /// </summary>
    float _loadSize;

    public float CurrentProgress { get; private set; }

    public void ResetProgress()
    {
        CurrentProgress = 0;
        _loadSize = 0;
        // Must come before the width is set, as a movement still running would overwrite it.
        StopFilling();
        _fillImage.Node.Size = GetFill(0);
        ShowCaption();
    }

    /// <param name="megabytes">Shown next to the bar from the next step on.</param>
    public void SetSize(float megabytes)
    {
        _loadSize = megabytes;
        ShowCaption();
    }

    /// <summary>Shows this progress immediately, from 0 to 1.</summary>
    public void SetAccuratePercent(float percent)
    {
        if (percent < CurrentProgress) return;
        StopFilling();
        _fillImage.Node.Size = GetFill(percent);
        Set(percent);
    }

    /// <summary>Moves the bar to this progress, from 0 to 1.</summary>
    public void SetSmoothPercent(float percent)
    {
        percent = Math.Clamp(percent, 0, 1);
        // A small step still counts if it ends near 1: 0.5 to 0.505 is skipped, but 0.985 to 0.992
        // is shown, so the bar isn't stuck just before its end.
        if (percent <= CurrentProgress || percent - CurrentProgress <= SmallestStep && 1 - percent > SmallestStep) return;
        StopFilling();
        // The time is proportional to the step: from 0.2 to 0.5 with a full time of 10 takes 3
        // seconds.
        _fillImage.Node.TweenSize(GetFill(percent), (percent - CurrentProgress) * _fullLoadTime);
        Set(percent);
    }

    /// <summary>Completes when the bar is full.</summary>
    public async Task Complete()
    {
        StopFilling();
        Set(1);
        await _fillImage.Node.TweenSize(GetFill(1), CompletionTime).Done;
    }

    protected override void OnEnable()
    {
        if (_randomText != null && FindHints() is { Length: > 0 } hints) Run(ShowHints(hints));
    }

    void Set(float percent)
    {
        CurrentProgress = percent;
        ShowCaption();
    }

    void ShowCaption()
    {
        bool knowsSize = _loadSize > 0;
        if (_loaderText != null) _loaderText.Node.ActiveSelf = !knowsSize;
        if (_sizeLoaderText == null) return;
        _sizeLoaderText.Node.ActiveSelf = knowsSize;
        // Both numbers are cut, not rounded: half of 57.9 gives 28/57.
        if (knowsSize)
            _sizeLoaderText.Text =
                $"{SystemController.LocaleController.GetTranslation("General_Loader")}... {(int)(_loadSize * CurrentProgress)}/{(int)_loadSize} Mb";
    }

    void StopFilling() => Engine.Current.Tweens.Kill(_fillImage.Node);

    /// <summary>
    /// The minimum keeps low progress visible: with sizes 40 and 400, 5% is 40 wide instead of 20.
    /// The height is kept.
    /// </summary>
    Vector2 GetFill(float percent) => new(Math.Max(_minSize, _maxSize * percent), _fillImage.Node.Size.Y);

    /// <summary>The texts are numbered without gaps.</summary>
    string[] FindHints()
    {
        // Counts from 1 and stops at the first missing number, so texts after a gap aren't found.
        var hints = new List<string>();
        while (SystemController.LocaleController.TryGetTranslation($"{_localeText}{hints.Count + 1}", out string hint)) hints.Add(hint);
        return [.. hints];
    }

    IEnumerator ShowHints(string[] hints)
    {
        var shown = new RandomList<string>(hints, Engine.Current.Random);
        while (true)
        {
            _randomText!.Text = shown.GetRandomElement();
            yield return new Pause(_randomTextCd);
        }
    }
}
