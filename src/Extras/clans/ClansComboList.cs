using engine.draw;
using engine.scene;
using engine.text;
using engine.ui.controls;
using views;
using views.kit.bubbles;

namespace clans;

/// <summary>A choice of texts, with arrows on both sides. It can explain why there are no more at the ends.</summary>
public sealed class ClansComboList : BaseViewCoreController
{
    [Bound] Button _forwardButton, _backButton;
    [Bound] Image _forwardSign, _backSign;
    [Bound] Label _currentItemText;
    [Bound] TextBubblePresenter _hintBubble;
    [Bound] Material _endMaterial;
    string[] _items = [""];
    string? _lowestHint, _highestHint;

    public int CurrentIndex { get; private set; }
    public string CurrentItem => _items[CurrentIndex];

    /// <param name="lowestHint">Shown when the player tries to go below the first choice, which replaces {X}.</param>
    public void Init(string[] items, string? lowestHint = null, string? highestHint = null)
    {
        (_items, _lowestHint, _highestHint) = (items, lowestHint, highestHint);
        Choose(0);
    }

    /// <summary>Selects the text, or the first one if it is not a choice.</summary>
    public void SetCurrentItem(string item) => Choose(Math.Max(Array.IndexOf(_items, item), 0));

    protected override void OnCreate()
    {
        _forwardButton.Clicked.Add(() => Step(1, _highestHint));
        _backButton.Clicked.Add(() => Step(-1, _lowestHint));
    }

    void Step(int by, string? hint)
    {
        int next = CurrentIndex + by;
        if (next >= 0 && next < _items.Length) Choose(next);
        else if (hint != null)
        {
            _hintBubble.Init(hint.Replace("{X}", CurrentItem), autoHide: true);
            _hintBubble.Show();
        }
    }

    void Choose(int index)
    {
        CurrentIndex = index;
        _currentItemText.Text = CurrentItem;
        _backSign.Material = index == 0 ? _endMaterial : null;
        _forwardSign.Material = index == _items.Length - 1 ? _endMaterial : null;
    }
}
