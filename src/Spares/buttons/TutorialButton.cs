using engine.ui.controls;

namespace spares.buttons;

/// <summary>
/// A silent button above something that a tutorial explains. It reacts immediately when the tutorial enables or disables groups of elements.
/// </summary>
public sealed class TutorialButton : Button;
