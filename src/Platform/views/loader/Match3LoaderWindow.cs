using engine.scene;
using engine.tweens;
using engine.ui;

namespace views.loader;

/// <summary>Gives another hint each time.</summary>
public sealed class Match3LoaderWindow : CrossSceneLoaderWindowBase
{
    static int _hintIndex = -1;

    [Bound] CanvasGroup _hintsContainer;
    [Bound] List<Node> _hints;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _hintsContainer.Alpha = 0;
        _hintIndex = (_hintIndex + 1) % _hints.Count;
        for (int i = 0; i < _hints.Count; i++) _hints[i].ActiveSelf = i == _hintIndex;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.Insert(PictureDelay, _hintsContainer.TweenAlpha(1, FadeTime));
    }
}
