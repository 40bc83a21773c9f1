using System.Numerics;
using engine.scene;

namespace engine.ui;

/// <summary>A component that shows a text.</summary>
public interface ILabel
{
    Node Node { get; }
    string Text { get; set; }
}

/// <summary>A text that knows the positions of its characters, so that it can be edited. Positions are in the node's own space.</summary>
public interface IEditableText : ILabel
{
    /// <summary>Returns the position of a caret before this character: a rectangle without width, as high as the line.</summary>
    Rect GetCaret(int index);

    /// <summary>Returns the index of the character before which a press at this point puts the caret.</summary>
    int GetIndexAt(Vector2 place);
}
