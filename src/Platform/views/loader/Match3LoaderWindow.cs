using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using model.config;

namespace views.loader;

/// <summary>Shows a different hint each time.</summary>
public sealed class Match3LoaderWindow : CrossSceneLoaderWindowBase
{
    const float PopTime = 0.25f, TextDelay = 0.25f;

    static readonly PerGame<int> LastHint = new(static () => -1);

    [Bound] Node _hintsContainer;
    [Bound] Label _loadingText;
    [Bound] List<Node> _hints;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _loadingText.Alpha = 0;
        LastHint.Value = (LastHint.Value + 1) % _hints.Count;
        for (int i = 0; i < _hints.Count; i++) _hints[i].ActiveSelf = i == LastHint.Value;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.Insert(0, _hintsContainer.TweenScale(1, PopTime).From(new Vector2(0.6f)).WithEase(Ease.OutBack));
        sequence.Insert(TextDelay, _loadingText.TweenAlpha(1, FadeTime));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        sequence.Insert(0, _hintsContainer.TweenScale(0.6f, FadeTime).WithEase(Ease.InQuad));
    }
}
