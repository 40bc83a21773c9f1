using System.Globalization;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using views;
using views.kit.bubbles;

namespace collectibles;

/// <summary>How much of something the album holds; a tap says it in words.</summary>
public sealed class CollectiblesBottomBarItemPresenter : BaseViewCoreController
{
    [Bound] Button _trigger;
    [Bound] TextBubblePresenter _tooltip;
    [Bound] Label _counterText;

    /// <summary>The term of the words, with places for what there is, for what there could be, and for more.</summary>
    [Bound] string _tooltipKey = "";

    public void Init(int value, int most, int more = 0)
    {
        _counterText.Text = $"{value}/{most}";
        _tooltip.Init(string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation(_tooltipKey), value, most, more), autoHide: true);
        _trigger.Clicked.Set(_tooltip.Show);
    }
}
