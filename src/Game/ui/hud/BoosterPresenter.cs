using System.Globalization;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui.controls;
using views;

namespace ui.hud;

/// <summary>The button of a booster: how many the player has, or why there are none to use.</summary>
public sealed class BoosterPresenter : BaseViewCoreController
{
    /// <summary>As many as the player likes.</summary>
    public const int Free = int.MaxValue;

    [Bound] Button _button;
    [Bound] Image _booster;
    [Bound] Label _purpleCounter;
    [Bound] Node _counterPanel, _plusImage, _selectedMark, _infinityIcon, _lock;
    [Bound] Sprite _background, _selectedBackground;

    public event Action? Clicked;

    /// <summary>The player has come far enough to use it.</summary>
    public bool IsAvailable { get; set { field = value; ShowState(); } }

    public bool IsSelected { get; set { field = value; ShowState(); } }

    public int Amount { get; set { field = value; ShowState(); } }

    /// <summary>It costs nothing for a while.</summary>
    public bool IsEndless { get; set { field = value; ShowState(); } }

    protected override void OnCreate() => _button.Clicked.Add(() => Clicked?.Invoke());

    void ShowState()
    {
        bool isFree = IsEndless || Amount == Free, isSelected = IsAvailable && IsSelected;
        _lock.ActiveSelf = !IsAvailable;
        _booster.Node.ActiveSelf = IsAvailable;
        _infinityIcon.ActiveSelf = IsAvailable && isFree;
        _selectedMark.ActiveSelf = isSelected && !isFree;
        _counterPanel.ActiveSelf = IsAvailable && !isFree && !isSelected && Amount > 0;
        _plusImage.ActiveSelf = IsAvailable && !isFree && !isSelected && Amount <= 0;
        _purpleCounter.Text = Amount.ToString(CultureInfo.InvariantCulture);
        _button.Face!.Require<Image>().Sprite = isSelected ? _selectedBackground : _background;
    }
}
