using System.Globalization;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using views;
using views.kit.bubbles;

namespace collectibles;

/// <summary>Shows the number of one kind of thing in the album. A tap explains it.</summary>
public sealed class CollectiblesBottomBarItemPresenter : BaseViewCoreController
{
    [Bound] Button _trigger;
    [Bound] TextBubblePresenter _tooltip;
    [Bound] Label _counterText;

    /// <summary>Key of the explanation, with placeholders for the current number, the maximum and further values.</summary>
    [Bound] string _tooltipKey = "";

    /// <summary>Key of the explanation once the maximum is reached; empty if it stays the same.</summary>
    [Bound] string _fullTooltipKey = "";

    public void Init(int value, int most, int more = 0)
    {
        _counterText.Text = $"{value}/{most}";
        string key = value >= most && _fullTooltipKey != "" ? _fullTooltipKey : _tooltipKey;
        _tooltip.Init(string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation(key), value, most, more), autoHide: true);
        _trigger.Clicked.Set(_tooltip.Show);
    }
}
