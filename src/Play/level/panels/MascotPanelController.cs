/*
 * Passes the show and hide sequences on to the character, so that its own animations serve as the
 * entrance and exit of the panel.
 */
using engine.scene;
using engine.tweens;
using views;
using views.kit.characters;

namespace level.panels;

/// <summary>The parrot next to a window.</summary>
public sealed class MascotPanelController : BaseUIController
{
    [Bound] SkeletalGraphicController _character;

    protected override void MakeShowAnimation(Sequence sequence) => _character.MakeShowAnimation(sequence);
    protected override void MakeHideAnimation(Sequence sequence) => _character.MakeHideAnimation(sequence);
}
