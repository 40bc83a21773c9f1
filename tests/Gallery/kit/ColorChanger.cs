/*
 * Tries all three colourable components on its node each round and skips those that are absent, so
 * the same class serves each kind of element. Each palette wraps at its own length: in round 5 a
 * button gets the sixth colour, while tapes and windows are back at their first.
 */
using model.config;
using views.colors;

namespace gallery.kit;

/// <summary>Shows all colours of a button, ribbon or window.</summary>
sealed class ColorChanger : Repeater
{
    static readonly ColorCode[] Colors = [ColorCode.Green, ColorCode.Blue, ColorCode.Pink, ColorCode.Purple, ColorCode.Orange, ColorCode.Gray];
    static readonly TapeColor[] Tapes = [TapeColor.inital, TapeColor.blue, TapeColor.brown, TapeColor.green, TapeColor.purple];
    static readonly ColorCode[] Windows = [ColorCode.Orange, ColorCode.Pink, ColorCode.Purple, ColorCode.VoviraPink, ColorCode.Gold];

    protected override void Show(int round)
    {
        Node.Get<ColorableButton>()?.SetColor(Colors[round % Colors.Length]);
        Node.Get<ColorableTape>()?.SetTapeColor(Tapes[round % Tapes.Length]);
        Node.Get<ColorableWindow>()?.SetColor(Windows[round % Windows.Length]);
    }
}
