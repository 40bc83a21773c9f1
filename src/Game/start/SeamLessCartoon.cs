using engine.animation.elements;
using engine.input;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.config;
using sound;

namespace start;

/// <summary>
/// The film before the first game. Two taps skip it; the first one shows a hint. Its last frame stays behind everything else until the caller removes
/// it.
/// </summary>
public sealed class SeamLessCartoon : Component, IPointerClick
{
    const float HintFadeTime = 0.3f, HintTime = 1;

    [Bound] ClipPlayer _film;
    [Bound] CanvasGroup _skipText;
    [Bound] Canvas _canvas;
    [Bound] bool _canSkip = true;
    [Bound] AudioClipType _music = AudioClipType.day_meta;
    Action? _onComplete;
    Sequence? _hint;
    bool _isOver;

    /// <param name="onComplete">Called once, when the film has ended or was skipped.</param>
    public void Init(Action onComplete) => _onComplete = onComplete;

    public void Dispose() => Node.Destroy();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_canSkip || _isOver) return;
        if (_hint is { IsActive: true }) End();
        else
            _hint = new Sequence().WithTarget(_skipText)
                .Append(_skipText.TweenAlpha(1, HintFadeTime).From(0)).AppendInterval(HintTime).Append(_skipText.TweenAlpha(0, HintFadeTime));
    }

    protected override void OnFirstFrame()
    {
        SoundManager.Play(_music, AudioMixerType.Music);
        _film.Completed.Add(_ => End());
        // Don't wait if the film is missing.
        if (!_film.IsPlaying) End();
    }

    void End()
    {
        if (_isOver) return;
        _isOver = true;
        _hint?.Kill();
        _skipText.Alpha = 0;
        _canvas.Layer = "Background";
        _canvas.TakesTaps = false;
        _onComplete?.Invoke();
    }
}
