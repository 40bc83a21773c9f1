using engine.scene;

namespace spares.texts;

/// <summary>Keeps one text on top of another one that moves on its own.</summary>
public sealed class TextSeeker : Component
{
    [Bound] Node _textToSeek, _currentText;

    protected override void OnCreate() => Follow();
    protected override void OnLateUpdate() => Follow();

    void Follow() => _currentText.Position = _textToSeek.Position;
}
