/*
 * Sets a step's picture and number; the caller decides whether the step counts as passed, since
 * Init does not compare it with the player's progress.
 */
using System.Globalization;
using engine.draw;
using engine.scene;
using engine.text;

namespace battlepass;

/// <summary>The number of a step, empty for the start.</summary>
public sealed class BattlePassStepIcon : Component
{
    [Bound] Image _img;
    [Bound] Label _text;
    [Bound] Sprite _passed, _ahead;

    public void Init(int index, bool isPassed)
    {
        _img.Sprite = isPassed ? _passed : _ahead;
        _text.Text = index == 0 ? "" : index.ToString(CultureInfo.InvariantCulture);
    }
}
