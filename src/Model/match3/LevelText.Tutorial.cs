/*
 * Turns the rows below 'tutorial' into steps, one per row in the order of the text. A row starts
 * with the kind of step and its value, and pairs such as 'light a1-b2' may follow. ReadStep uses
 * the cell readers of LevelText, so the board's size and cells must be in place first. Bad input
 * raises a FormatException, which Try records with the row's line before the next row is read.
 */
using System.Globalization;
using System.Numerics;

namespace match3.model;

/// <summary>Reads the steps of the tutorial, one per row.</summary>
partial class LevelText
{
    const string Tutorial = "tutorial";

    void ReadTutorial()
    {
        _level.tutorial = new GameFieldTutorialData { steps = [] };
        foreach (var (line, words) in _drawings[Tutorial]) Try(line, () => _level.tutorial.steps.Add(ReadStep(words)));
    }

    GameFieldTutorialStepData ReadStep(string[] words)
    {
        var step = new GameFieldTutorialStepData();
        // Words 0 and 1 are the kind and its value, so the optional pairs start at index 2.
        var rest = 2;
        var value = words.Length > 1 ? words[1] : throw new FormatException($"'{words[0]}' needs a value");
        switch (words[0])
        {
            case "swap":
                if (value.Split('-') is not [var from, var to]) throw new FormatException("a swap is written as 'swap c4-c5'");
                (step.swipeFrom, step.swipeTo) = (ReadCell(from), ReadCell(to));
                step.anyDirection = true;
                step.highlightedIndexes = [step.swipeFrom, step.swipeTo];
                break;
            case "tap":
                step.swipeFrom = step.swipeTo = ReadCell(value);
                step.highlightedIndexes = [step.swipeFrom];
                break;
            case "look":
                step.highlightedIndexes = ReadArea(value);
                // ReadArea lists cells in ascending order, so this is the upper left cell of the
                // area.
                step.swipeFrom = step.highlightedIndexes[0];
                step.soft = step.showTapToContinue = true;
                break;
            case "panel":
                step.target = value;
                step.helper = step.showTapToContinue = true;
                break;
            case "mechanic":
                if (!Enum.TryParse(value, out step.tutorialMechanic)) throw new FormatException($"there is no mechanic '{value}'");
                break;
            case "choose":
                if (!Enum.TryParse(value, out step.boosterId)) throw new FormatException($"there is no booster '{value}'");
                break;
            case "use":
                step.boosterIndexes = ReadArea(value);
                break;
            default:
                throw new FormatException($"a step is one of swap, tap, look, panel, mechanic, choose and use, not '{words[0]}'");
        }

        // The switch moves past the keyword before a guard looks for its value. A keyword without
        // a value, such as 'text' at the end of a row, therefore reaches the default, where rest -
        // 1 still points at it.
        while (rest < words.Length)
            switch (words[rest++])
            {
                // Extends the cells that the kind of step has set, without duplicates. Kinds such
                // as 'panel' set none, hence the empty fallback.
                case "light" when rest < words.Length: step.highlightedIndexes = [.. (step.highlightedIndexes ?? []).Union(ReadArea(words[rest++]))]; break;
                case "text" when rest < words.Length: step.bubbleLocaleId = words[rest++]; break;
                // Takes two words, x before y, as arguments are evaluated from left to right.
                case "bubble" when rest + 1 < words.Length: step.bubblePosition = new Vector2(ReadOffset(words[rest++]), ReadOffset(words[rest++])); break;
                case "new" when rest < words.Length: step.newSpecial = ReadSpecial(words[rest++]); break;
                case "known" when rest < words.Length: step.knownSpecial = ReadSpecial(words[rest++]); break;
                default: throw new FormatException($"'{words[rest - 1]}' is not understood; light, text, bubble, new and known may follow a step");
            }
        return step;
    }

    /// <summary>
    /// A name that parses but is not activable is refused like an unknown one.
    /// </summary>
    static GameFieldChipData.TYPE ReadSpecial(string text) =>
        Enum.TryParse<GameFieldChipData.TYPE>(text, out var special) && GameFieldChipData.IsActivable(special)
            ? special
            : throw new FormatException($"there is no special '{text}'");

    /// <summary>
    /// The invariant culture reads '-1.5' alike on every machine.
    /// </summary>
    static float ReadOffset(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var offset) ? offset : throw new FormatException($"'{text}' is not a distance");
}
