using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using model.config;

namespace views.loader;

/// <summary>Shows a different hint each time. Those about the making of specials only come in the first levels.</summary>
public sealed class Match3LoaderWindow : CrossSceneLoaderWindowBase
{
    const float PopTime = 0.25f, TextDelay = 0.25f;

    /// <summary>Number of hints that are only shown once.</summary>
    const int FirstHints = 10;

    /// <summary>There is a hint before and one after each level, and a new day continues where the last one ended.</summary>
    static readonly PerGame<int> NextHint = new(static () => Math.Max(0, 2 * BaseController.SystemController.User.MaxCompletedMatch3Level - 1));

    [Bound] Node _hintsContainer;
    [Bound] Label _loadingText;
    [Bound] List<Node> _hints;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _loadingText.Alpha = 0;
        int hint = NextHint.Value++;
        // Players who lose one of the first levels have nothing more to recall yet.
        if (hint < FirstHints) hint = Math.Min(hint, 2 * BaseController.SystemController.User.MaxCompletedMatch3Level);
        else hint = FirstHints + (hint - FirstHints) % (_hints.Count - FirstHints);
        for (int i = 0; i < _hints.Count; i++) _hints[i].ActiveSelf = i == hint;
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
