/*
 * Each round counts from one value to the next, and from the last back to the first, so every
 * count starts where the previous one ended. The flag selects the animation for durations.
 */
using engine.scene;
using engine.text;
using views.kit.recipes;

namespace gallery.kit;

/// <summary>Counts a number or a duration up and down.</summary>
sealed class Counting : Repeater
{
    [Bound] long[] _values;
    [Bound] bool _isTime;
    [Bound] Label _label;

    protected override void Show(int round)
    {
        long from = _values[round % _values.Length], to = _values[(round + 1) % _values.Length];
        if (_isTime) ReadyToUseAnimations.AnimateEndlessRewardTextValueChange(_label, from, to);
        else ReadyToUseAnimations.AnimateTextValueChange(_label, from, to);
    }
}
