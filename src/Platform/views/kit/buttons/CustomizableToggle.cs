/*
 * Plays the interface sound whenever Changed is raised, whatever the new value is.
 */
using engine.ui.controls;
using model.config;
using sound;

namespace views.kit.buttons;

/// <summary>A toggle with a sound.</summary>
public sealed class CustomizableToggle : Toggle, IUIEffect
{
    protected override void OnCreate() => Changed.Add(static _ => SoundManager.Play(AudioClipType.interface_button));
}
