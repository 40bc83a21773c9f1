using engine.ui.controls;

namespace views.kit.buttons;

/// <summary>
/// A button that lies over what a tutorial explains. It says nothing when it is clicked, and heeds at once whatever groups of
/// elements the tutorial switches on and off.
/// </summary>
public sealed class TutorialButton : Button;
