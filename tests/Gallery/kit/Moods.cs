/*
 * Steps through a fixed list of states and writes the name of the current one into the label.
 * Changes are instant, and the idle state appears twice in a cycle, in rounds 0 and 2.
 */
using engine.scene;
using engine.text;
using spares.characters;

namespace gallery.kit;

/// <summary>The parrot in all its states.</summary>
sealed class Moods : Repeater
{
    static readonly KakaduState[] States =
        [KakaduState.IDLE, KakaduState.LESS, KakaduState.IDLE, KakaduState.HELP, KakaduState.COMBO, KakaduState.HAPPY, KakaduState.TAP, KakaduState.RESHUFLE];

    [Bound] KakaduHelper _kakaduHelper;
    [Bound] Label _mood;

    protected override void Show(int round)
    {
        var state = States[round % States.Length];
        _kakaduHelper.SetState(state, isInstant: true);
        _mood.Text = state.ToString();
    }
}
