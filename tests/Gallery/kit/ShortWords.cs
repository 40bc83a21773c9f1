/*
 * Shows the next of three texts each round, and puts the node back to the same position first, so
 * every text starts from there.
 */
using System.Numerics;
using engine.scene;
using views.dialogs;

namespace gallery.kit;

/// <summary>Repeatedly shows a short text.</summary>
sealed class ShortWords : Repeater
{
    static readonly string[] Words = ["Not yet!", "Two more stars", "Take the other one first"];

    [Bound] TooltipTextPresenter _word;

    protected override void Show(int round)
    {
        _word.Node.AnchoredPosition = new Vector2(0, -40);
        _word.Show(Words[round % Words.Length]);
    }
}
