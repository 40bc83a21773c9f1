using engine.draw;
using engine.scene;
using engine.tweens;

namespace views.loader;

/// <summary>Another picture and other colours each time.</summary>
public sealed class CrossSceneLoaderWindow : CrossSceneLoaderWindowBase
{
    static int _paramIndex = -1;

    [Bound] Image _background, _icon;
    [Bound] List<CrossSceneLoaderParams> _params;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _paramIndex = (_paramIndex + 1) % _params.Count;
        var look = _params[_paramIndex];
        _background.Color = look.ColorTo;
        _background.LowerColor = look.ColorFrom;
        _icon.Sprite = look.Icon;
        _icon.Alpha = 0;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.Insert(PictureDelay, _icon.TweenAlpha(1, FadeTime));
    }
}
