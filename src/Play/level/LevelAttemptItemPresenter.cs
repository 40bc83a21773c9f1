using System.Globalization;
using engine.draw;
using engine.scene;
using engine.text;

namespace level;

/// <summary>Shows what one attempt is worth.</summary>
public sealed class LevelAttemptItemPresenter : Component
{
    [Bound] Label _textCount;
    [Bound] Image _iconImage;
    [Bound] Node _active, _noActive;

    /// <param name="isActive">Whether it is the next attempt.</param>
    /// <param name="isSpent">Whether it was lost.</param>
    public void Init(int count, bool isActive, bool isSpent)
    {
        _textCount.Text = count.ToString(CultureInfo.InvariantCulture);
        (_active.ActiveSelf, _noActive.ActiveSelf) = (isActive, isSpent);
    }

    public void SetPicture(Sprite sprite) => _iconImage.Sprite = sprite;
}
