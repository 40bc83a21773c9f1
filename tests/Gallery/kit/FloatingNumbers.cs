/*
 * Each round clones the number into the purse and plays it, rising in even rounds and sinking in
 * odd ones. The amounts grow by 5, so round 0 shows +5.
 */
using engine.scene;
using engine.tasks;
using spares.hud;

namespace gallery.kit;

/// <summary>Lets a gain rise and a loss sink in turn.</summary>
sealed class FloatingNumbers : Repeater
{
    [Bound] FastAnimationController _number;
    [Bound] Node _purse;

    protected override void Show(int round)
    {
        var number = _number.Node.Clone(_purse).Require<FastAnimationController>();
        bool isGain = round % 2 == 0;
        number.Init(5 * (round + 1), isGain ? "+" : "");
        if (isGain) number.Play(_purse);
        else number.PlayAsync(_purse).Forget();
    }
}
