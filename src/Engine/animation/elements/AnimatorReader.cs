/*
 * Turns the text of an animator file into AnimatorData: clips, parameters, and layers with their
 * transitions. Read works in passes over the parsed lines, because transitions are checked against
 * the clips and parameters collected in the reader's lists before them. The order within the file
 * therefore does not matter between these kinds of line. Mistakes go to the report callback with
 * their line number and reading goes on, so one run can collect several.
 */
using System.Globalization;
using engine.templates;

namespace engine.animation.elements;

/// <summary>
/// Reads the animations of a view, from the file next to it:
/// <code>
/// bool Blocked
/// int Grade 1
/// trigger Hit
///
/// animation idle 2s loop
///   sparks alpha wave 0.5 1 every 1
/// animation hit
///   body angle 0:0 out-back 0.1:12 0.4:0
///   event hit at 0.1
///
/// idle -> blocked when Blocked over 0.2
/// any -> hit when Hit and Grade > 0
/// hit -> idle at end
/// </code>
/// Transitions of further layers follow a line such as "layer sparks weight 0.5".
/// </summary>
sealed class AnimatorReader
{
    const string Any = "any";

    readonly Action<int, string> _report;
    readonly List<AnimationClip> _clips = [];
    /// <summary>
    /// A Condition stores a position in this list, and Animator indexes its values by the same
    /// position, so the order must stay the same up to AnimatorData.
    /// </summary>
    readonly List<Parameter> _parameters = [];
    readonly List<Layer> _layers = [];

    AnimatorReader(Action<int, string> report) => _report = report;

    public static AnimatorData Read(TemplateFile file, ValueParser values, List<TemplateMistake> mistakes)
    {
        var reader = new AnimatorReader((line, text) => mistakes.Add(new TemplateMistake(file.Path, line, text)));
        var lines = ScriptLine.Parse(file.Text);
        var clips = new ClipReader(reader._report);
        // A motion goes through the same ClipReader, but its result is not added to the clips, so
        // it does not become a state.
        foreach (var line in lines)
            if (line.Words[0] is "animation" or "motion" && clips.Read(line) is { } clip && line.Words[0] == "animation") reader._clips.Add(clip);
        foreach (var line in lines.Where(static line => line.Words[0] is "bool" or "int" or "trigger")) reader.ReadParameter(line);
        // Transitions at the top level form the unnamed layer. It is added before the named ones,
        // which follow in file order and are addressed by index in Animator.
        reader.AddLayer("", 1, lines.FindAll(static line => line.Words.Contains("->")));
        foreach (var line in lines)
            if (line.Words[0] == "layer") reader.ReadLayer(line);
            else if (line.Words[0] is not ("animation" or "motion" or "bool" or "int" or "trigger") && !line.Words.Contains("->"))
                reader._report(line.Number,
                    $"'{line.Words[0]}' is none of: animation, motion, bool, int, trigger, layer, nor is it a transition such as 'idle -> hit when Hit'");
        return new AnimatorData(Path.GetFileNameWithoutExtension(file.Path), new AnimationSet(reader._clips), values)
        {
            Parameters = [.. reader._parameters], Layers = [.. reader._layers],
        };
    }

    void ReadParameter(ScriptLine line)
    {
        var kind = Enum.Parse<ParameterKind>(line.Words[0], ignoreCase: true);
        int first = 0;
        // The value may be left out, which leaves 0. A trigger takes none, so 'trigger Hit 1' is
        // reported.
        if (line.Words.Length < 2 || line.Words.Length > 2 && (kind == ParameterKind.Trigger || !TryParseInt(line.Words[2], out first)))
            _report(
                line.Number, $"write '{line.Words[0]} Name'{(kind == ParameterKind.Trigger ? "" : " and, if it is not to be 0 or false, its first value")}");
        else _parameters.Add(new Parameter(line.Words[1], kind, first));
    }

    void ReadLayer(ScriptLine line)
    {
        float weight = 1;
        if (line.Words is not [_, _] && (line.Words is not [_, _, "weight", var written] || !float.TryParse(written, CultureInfo.InvariantCulture, out weight)))
            _report(line.Number, "write a layer as 'layer name' or 'layer name weight 0.5', with its transitions below");
        else AddLayer(line.Words[1], weight, line.Below);
    }

    void AddLayer(string name, float weight, List<ScriptLine> lines)
    {
        // Lines that gave no transition are dropped here. Given 'any -> hit' and then 'idle ->
        // blocked', the start is idle, since a From of null is passed over. With only 'any' lines,
        // the unnamed layer starts with the first clip and a named layer with its first target.
        var transitions = lines.Select(ReadTransition).OfType<Transition>().ToArray();
        // The animation starts with the first state of the file.
        string? start = transitions.Select(static transition => transition.From).FirstOrDefault(static from => from != null)
            ?? (name == "" ? _clips.FirstOrDefault()?.Name : transitions.FirstOrDefault()?.To);
        // A named layer without a usable transition has no start and is left out.
        if (start != null) _layers.Add(new Layer(name, start, weight, transitions));
    }

    Transition? ReadTransition(ScriptLine line)
    {
        if (line.Words is not [var from, "->", var to, .. var rest])
        {
            _report(line.Number, "write a transition as 'idle -> hit when Hit', 'hit -> idle at end' or 'any -> off when not On over 0.2'");
            return null;
        }
        foreach (string state in (string[])[from, to])
            if (!(state == Any && state == from) && !_clips.Exists(clip => clip.Name == state)) _report(line.Number, $"there is no animation '{state}'");
        var conditions = new List<Condition>();
        bool atEnd = false;
        float mix = 0;
        // Each case moves i past the words it used. 'when Hit and Grade > 0 over 0.2' advances by
        // 2, 4 and 2. A number that does not parse after 'over' falls through to the default case,
        // which rejects the whole line.
        for (int i = 0; i < rest.Length;)
        {
            switch (rest[i..])
            {
                case ["at", "end", ..]:
                    atEnd = true;
                    i += 2;
                    break;
                case ["over", var seconds, ..] when float.TryParse(seconds, CultureInfo.InvariantCulture, out mix): i += 2; break;
                case ["when" or "and", ..]: i += 1 + ReadCondition(line, rest[(i + 1)..], conditions); break;
                default:
                    _report(line.Number, $"'{rest[i]}' means nothing here; 'when', 'at end' and 'over 0.2' may follow a transition");
                    return null;
            }
        }
        // Animator looks up the target's clip without a null check, so a transition to an unknown
        // one must not get through. A From of null matches whatever state is current.
        return _clips.Exists(clip => clip.Name == to) ? new Transition(from == Any ? null : from, to, [.. conditions], atEnd, mix) : null;
    }

    /// <summary>Returns the number of words in the condition.</summary>
    int ReadCondition(ScriptLine line, string[] words, List<Condition> conditions)
    {
        bool isNegated = words is ["not", ..];
        string name = words.ElementAtOrDefault(isNegated ? 1 : 0) ?? "";
        int parameter = _parameters.FindIndex(known => known.Name == name);
        if (parameter < 0)
            _report(line.Number, $"there is no parameter '{name}'; there are {string.Join(", ", _parameters.Select(static known => known.Name))}");
        // After an unknown name has been reported, index 0 lets the rest of the line be read and
        // checked too.
        parameter = Math.Max(parameter, 0);
        if (!isNegated && words is [_, "=" or "!=" or ">" or "<", var number, ..] && TryParseInt(number, out int value))
        {
            conditions.Add(
                new Condition(parameter,
                    words[1] switch { "=" => Comparison.Equal, "!=" => Comparison.Unequal, ">" => Comparison.Greater, _ => Comparison.Less }, value));
            return 3;
        }
        // A bare name holds while its value is not 0, and 'not On' while it is 0. 'Grade > high'
        // also ends up here, because 'high' is no number; only 'Grade' is consumed, and the caller
        // then reports '>'.
        conditions.Add(new Condition(parameter, isNegated ? Comparison.Equal : Comparison.Unequal, 0));
        return isNegated ? 2 : 1;
    }

    static bool TryParseInt(string text, out int value)
    {
        // Int.TryParse runs only for other words, so the 1 or 0 set here survives for 'true' and
        // 'false'.
        value = text == "true" ? 1 : 0;
        return text is "true" or "false" || int.TryParse(text, CultureInfo.InvariantCulture, out value);
    }
}
