using System.Globalization;
using engine.draw;
using engine.scene;
using engine.text;
using views.kit.bubbles;

namespace level;

/// <summary>Shows in large what a win at the next attempt is worth.</summary>
public sealed class AttemptBubblePresenter : BaseBubblePresenter
{
    [Bound] Image _image;
    [Bound] Label _countText;

    public void Init(Sprite sprite, int count)
    {
        _image.Sprite = sprite;
        _countText.Text = count.ToString(CultureInfo.InvariantCulture);
        AutoHide = true;
    }

    protected override void OnStartShow() { }
}
