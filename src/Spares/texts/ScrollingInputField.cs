using System.Numerics;
using engine;
using engine.input;
using engine.ui;
using engine.ui.controls;

namespace spares.texts;

/// <summary>A field for long texts: dragging scrolls them instead of selecting letters, and only a tap starts an edit.</summary>
public sealed class ScrollingInputField : TextField
{
    IEditableText? _content;
    Vector2 _start;
    bool _dragInProcess;

    public override void OnBeginDrag(PointerEvent pointer) => _dragInProcess = true;

    public override void OnDrag(PointerEvent pointer)
    {
        if (pointer.Button != 0 || _content is not { } text) return;
        // Texts begin at the upper left, so the rest is to the right or below.
        Rect view = text.Node.Rect, end = text.GetCaret(Text.Length);
        var hidden = Vector2.Max(new Vector2(end.Right - view.Right, view.Bottom - end.Bottom), Vector2.Zero);
        var shift = text.Node.AnchoredPosition - _start + pointer.WorldDelta / Node.WorldScale;
        text.Node.AnchoredPosition = _start + new Vector2(Math.Clamp(shift.X, -hidden.X, 0), Math.Clamp(shift.Y, 0, hidden.Y));
    }

    public override void OnEndDrag(PointerEvent pointer) => _dragInProcess = false;

    /// <summary>The release at the end of a drag is also a click.</summary>
    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!_dragInProcess) base.OnPointerClick(pointer);
    }

    public override void OnSelect() { }

    protected override void OnCreate()
    {
        _content = Node.GetBelow<IEditableText>(withInactive: true);
        _start = _content?.Node.AnchoredPosition ?? default;
        base.OnCreate();
    }
}
