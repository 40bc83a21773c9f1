/*
 * Creates one icon per multiplied event only when the bubble is first shown after Init, which
 * stores the items and clears the flag so that the next showing replaces the old icons.
 */
using engine.scene;
using engine.text;
using views.kit.bubbles;

namespace level;

/// <summary>Lists the events whose points are multiplied in this level.</summary>
public sealed class HardLevelBubblePresenter : BaseBubblePresenter
{
    [Bound] Node _container;
    [Bound] Label _bubbleText;
    IReadOnlyList<MultiplyRewardItem> _items = [];
    string _factor = "";
    bool _itemsInstantiated;

    /// <param name="factor">Text on every icon.</param>
    public void Init(IReadOnlyList<MultiplyRewardItem> items, string text, string factor)
    {
        (_items, _factor, _itemsInstantiated) = (items, factor, false);
        _bubbleText.Text = text;
        AutoHide = true;
    }

    protected override void OnStartShow()
    {
        if (_itemsInstantiated) return;
        _itemsInstantiated = true;
        // Icons from an earlier Init are still here and carry the old factor.
        _container.DestroyChildren();
        foreach (var item in _items) item.Show(_container, _factor);
    }
}
