using System.Numerics;
using engine.scene;

namespace engine.ui;

/// <summary>A component that shows a text.</summary>
public interface ILabel
{
    Node Node { get; }
    string Text { get; set; }
}

/// <summary>A text that knows where its characters stand, so that a field can be edited in it. Places are in the node's own space.</summary>
public interface IEditableText : ILabel
{
    /// <summary>Where the caret stands before the character of this index: a rectangle without width, as high as the line.</summary>
    Rect GetCaret(int index);

    /// <summary>The character before which the caret comes to stand for a press at this place.</summary>
    int GetIndexAt(Vector2 place);
}
