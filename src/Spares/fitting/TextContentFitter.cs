using System.Numerics;
using engine.scene;
using engine.text;

namespace spares.fitting;

/// <summary>Adapts the width of its element to the number of letters in a text. For letters of similar width.</summary>
public sealed class TextContentFitter : Component
{
    [Bound] float _defaultWidth, _letterWidth;

    /// <summary>The side that stays in place.</summary>
    [Bound] TextAlignment _textAlign = TextAlignment.Center;

    [Bound] Label _text;
    string _prevText = "";

    protected override void OnCreate() => _prevText = _text.Text;
    protected override void OnEnable() => _prevText = _text.Text;

    protected override void OnUpdate()
    {
        string text = _text.Text;
        if (text == _prevText) return;
        float growth = _letterWidth * (text.Length - _prevText.Length);
        _prevText = text;
        Node.Size = Node.Size with { X = _defaultWidth + _letterWidth * text.Length };
        if (_textAlign != TextAlignment.Center) Node.LocalPosition += new Vector2(_textAlign == TextAlignment.Left ? growth / 2 : -growth / 2, 0);
    }
}
