using engine.ui.controls;
using model.config;
using sound;

namespace views.kit.buttons;

/// <summary>The switch of the game's views: it clicks aloud.</summary>
public sealed class CustomizableToggle : Toggle, IUIEffect
{
    protected override void OnCreate() => Changed.Add(static _ => SoundManager.Play(AudioClipType.interface_button));
}
