/*
 * Turns the lines of an animation file into clips. Read collects one animation in a Draft: keyed
 * timelines and timed includes go in at once, while waves and untimed includes wait until
 * Draft.Finish has settled the length. Finished clips are kept by name in _clips, where later
 * animations find them for 'with', so ReadShared has to run before the animations that use shared
 * ones. Mistakes go to the report callback and reading goes on, so a clip can come back although
 * something in it was skipped.
 */
using System.Globalization;
using System.Numerics;
using engine.tweens;

namespace engine.animation;

/// <summary>
/// Reads animations:
/// <code>
/// animation idle 3s
///   with breathe                       // another animation of this file, repeatedly
///   with blink at 0.8 2.1              // once at each of these times
///   head angle 0:0 out-back 0.5:12 3:0 // time:value, and how it gets to the next one
///   tail angle wave -3 3 every 1.5 after 0.2
///   event step at 0.4 0.9
/// </code>
/// </summary>
sealed class ClipReader(Action<int, string> report)
{
    /// <summary>
    /// The names have no hyphens and ignore case, which lets TryParseEase find InOutSine from
    /// 'in-out-sine'.
    /// </summary>
    static readonly Dictionary<string, Ease> Eases =
        Enum.GetValues<Ease>().ToDictionary(static ease => ease.ToString(), static ease => ease, StringComparer.OrdinalIgnoreCase);

    readonly Dictionary<string, AnimationClip> _clips = [];
    bool _isShared;

    /// <summary>Takes over the animations of a shared file. That file reports its own mistakes, and may move parts that are missing here.</summary>
    public void ReadShared(List<ScriptLine> lines)
    {
        _isShared = true;
        foreach (var line in lines)
            if (line.Words[0] == "motion") Read(line);
        _isShared = false;
    }

    /// <summary>
    /// Returns null only if the name is missing. A clip whose name is already taken is reported but
    /// still returned, while 'with' goes on finding the first one.
    /// </summary>
    public AnimationClip? Read(ScriptLine line)
    {
        if (line.Words.Length < 2)
        {
            Report(line.Number, $"'{line.Words[0]}' needs a name");
            return null;
        }
        var draft = new Draft();
        foreach (string word in line.Words.AsSpan(2))
        {
            // A length such as '1.5s' is parsed without its last letter. If none is given, it
            // stays 0 and Finish works one out.
            if (word == "loop") draft.Loops = true;
            else if (!word.EndsWith('s') || !TryParse(word[..^1], out draft.Length))
                Report(line.Number, $"'{word}' means nothing here; a length such as 1.5s and 'loop' may follow the name");
        }
        foreach (var entry in line.Below)
        {
            // The order of these tests matters: 'with' and 'event' are recognised by the first
            // word, a wave by the third, and whatever is left is read as keys.
            if (entry.Words is ["with", var other, ..]) Include(entry, other, draft);
            else if (entry.Words is ["event", var happening, ..]) AddEvents(entry, happening, draft);
            else if (entry.Words is [_, _, "wave", ..]) AddWave(entry, draft);
            else if (ReadTimeline(entry) is { } timeline) draft.Timelines.Add(new PlacedTimeline(timeline, []));
        }
        // The clip is registered after its lines have been read, so it can include those above it
        // but not itself.
        var clip = draft.Finish(line.Words[1]);
        if (!_clips.TryAdd(clip.Name, clip)) Report(line.Number, $"there is already an animation '{clip.Name}'");
        return clip;
    }

    /// <summary>Reads up to four numbers separated by commas, a colour such as #ff8800, true or false.</summary>
    internal static bool TryParseValue(string text, out Vector4 value)
    {
        value = default;
        if (text is "true" or "false")
        {
            value = new Vector4(text == "true" ? 1 : 0);
            return true;
        }
        if (text.StartsWith('#'))
        {
            if (!Color.TryParse(text, out var color)) return false;
            value = new Vector4(color.R, color.G, color.B, color.A);
            return true;
        }
        string[] parts = text.Split(',');
        if (parts.Length > 4) return false;
        for (int i = 0; i < parts.Length; i++)
        {
            if (!TryParse(parts[i], out float number)) return false;
            // A single number fills all four parts: '2' gives 2, 2, 2, 2, while '1,2' gives 1, 2,
            // 0, 0.
            if (parts.Length == 1) value = new Vector4(number);
            else value[i] = number;
        }
        return true;
    }

    void Report(int line, string text)
    {
        if (!_isShared) report(line, text);
    }

    void Include(ScriptLine line, string name, Draft draft)
    {
        if (!_clips.TryGetValue(name, out var other)) Report(line.Number, $"there is no animation '{name}' above this one");
        else if (line.Words.Length == 2)
        {
            // A repeated clip brings its timelines but not its events.
            if (other.Events.Count > 0) Report(line.Number, $"the events of '{name}' need times: write 'at' and when it plays");
            draft.Repeat(other);
        }
        else
            foreach (float start in ReadTimes(line, 2)) draft.Add(other, new Placement(start, other.Length));
    }

    void AddEvents(ScriptLine line, string name, Draft draft)
    {
        // The position of 'at' tells the forms apart: 2 in 'event step at 0.4', 3 in 'event step
        // left at 0.4', where 'left' becomes the argument.
        int at = Array.IndexOf(line.Words, "at");
        if (at is not (2 or 3)) Report(line.Number, "write an event as 'event name at 0.5', with a word for it before the 'at' if it takes one");
        else
            foreach (float time in ReadTimes(line, at)) draft.Events.Add(new AnimationEvent(time, name, at == 3 ? line.Words[2] : null));
    }

    /// <summary>
    /// The index must exist in the line. As this is an iterator, its reports are made while the
    /// caller loops. A wrong word in place of 'at' is reported and skipped, and the times after it
    /// still count.
    /// </summary>
    IEnumerable<float> ReadTimes(ScriptLine line, int at)
    {
        if (line.Words[at] != "at" || line.Words.Length == at + 1) Report(line.Number, "write 'at' and one or more times, such as 'at 0.5 1.2'");
        foreach (string word in line.Words.Skip(at + 1))
            if (TryParse(word, out float time)) yield return time;
            else Report(line.Number, $"'{word}' is not a time in seconds");
    }

    /// <summary>Adds a movement that swings between two values forever, made of three repeating keys.</summary>
    void AddWave(ScriptLine line, Draft draft)
    {
        float after = 0;
        if (line.Words is not [_, _, _, var from, var to, "every", var every, .. var rest]
            || !TryParse(every, out float period) || period <= 0 || !TryParseValue(from, out var start) || !TryParseValue(to, out var end)
            || rest.Length > 0 && (rest is not ["after", var lag] || !TryParse(lag, out after)))
        {
            Report(line.Number, "write a wave as 'tail angle wave -3 3 every 1.5', followed by 'after 0.2' if it should lag");
            return;
        }
        // The last key repeats the first value, so that rounds join without a jump: '-3 3 every
        // 1.5' gives -3 at 0, 3 at 0.75 and -3 at 1.5.
        var timeline = Create(line, [new Key(0, start), new Key(period / 2, end), new Key(period, start)]);
        // The function runs in Finish, because the placement needs the final length.
        draft.Repeat(period, length => new PlacedTimeline(timeline, [Placement.Fitting(after, period, length)]));
    }

    /// <summary>Creates a timeline. Movements along x or y are converted to changes of the position.</summary>
    Timeline Create(ScriptLine line, List<Key> keys)
    {
        string property = line.Words[1];
        if (property is "x" or "y")
        {
            // Multiplying by the axis clears the other parts: 'x' with the key 0:5 becomes a 'pos'
            // of 5, 0, 0, 0.
            var axis = property == "x" ? Vector4.UnitX : Vector4.UnitY;
            keys = keys.ConvertAll(key => key with { Value = key.Value * axis });
            property = "pos";
        }
        return new Timeline(line.Words[0], property, [.. keys], _isShared ? 0 : line.Number);
    }

    /// <summary>
    /// An ease before the first key becomes the default for number keys; one after a key changes
    /// that key alone. In 'head angle linear 0:0 out-back 0.5:12 3:0' the first key gets out-back
    /// and the other two linear. Returns null, after a report, if there are no keys or if numbers
    /// and names are mixed.
    /// </summary>
    Timeline? ReadTimeline(ScriptLine line)
    {
        var keys = new List<Key>();
        Ease? ease = Ease.InOutSine;
        foreach (string word in line.Words.Skip(2))
        {
            int colon = word.IndexOf(':');
            if (colon > 0 && TryParse(word[..colon], out float time))
            {
                if (keys.Count > 0 && time < keys[^1].Time) Report(line.Number, $"'{word}' comes before the key to its left");
                // A value that cannot be parsed is no mistake here: it is kept as a word, for
                // properties that take names.
                keys.Add(TryParseValue(word[(colon + 1)..], out var value) ? new Key(time, value, null, ease) : new Key(time, default, word[(colon + 1)..]));
            }
            else if (!TryParseEase(word, out var named))
                Report(line.Number, $"'{word}' is neither a key such as 0.5:12 nor an ease such as linear, out-back or hold");
            else if (keys.Count == 0) ease = named;
            else keys[^1] = keys[^1] with { Ease = named };
        }
        if (keys.Count > 0 && keys.TrueForAll(key => key.Word == null == (keys[0].Word == null)))
            return Create(line, keys);
        Report(line.Number, keys.Count > 0 ? "the values are partly numbers and partly names"
            : "write what is moved, how, and its keys, such as 'head angle 0:0 0.5:12 1:0'");
        return null;
    }

    /// <summary>
    /// Success is returned apart from the ease, since null is a valid result that stands for
    /// 'hold'.
    /// </summary>
    static bool TryParseEase(string word, out Ease? ease)
    {
        bool isEase = Eases.TryGetValue(word.Replace("-", ""), out var found);
        ease = isEase ? found : null;
        return isEase || word == "hold";
    }

    static bool TryParse(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    /// <summary>An animation that is still being read.</summary>
    sealed class Draft
    {
        /// <summary>
        /// Pairs the length of one round with a function that builds the timelines once the whole
        /// length is known.
        /// </summary>
        readonly List<(float Length, Func<float, IEnumerable<PlacedTimeline>> Place)> _repeated = [];

        public float Length;
        public bool Loops;
        public readonly List<PlacedTimeline> Timelines = [];
        public readonly List<AnimationEvent> Events = [];

        public void Add(AnimationClip other, Placement placement)
        {
            Timelines.AddRange(Place(other, placement));
            foreach (var happening in other.Events) Events.Add(happening with { Time = placement.Start + happening.Time });
        }

        /// <summary>A repeating movement is fitted to the animation's length, which is known only at the end.</summary>
        public void Repeat(float length, Func<float, PlacedTimeline> place) => _repeated.Add((length, whole => [place(whole)]));

        public void Repeat(AnimationClip other) =>
            _repeated.Add((other.Length, whole => Place(other, Placement.Fitting(0, other.Length, whole))));

        public AnimationClip Finish(string name)
        {
            // The latest end decides: a clip of 0.2 seconds included at 0.8 and 2.1 gives 2.3. The
            // first placement is the outermost, because Place puts it in front, so it counts in
            // this animation's time. DefaultIfEmpty gives 0 where Max would throw for want of
            // values.
            if (Length == 0)
                Length = Timelines.Select(static placed => placed.Placements is [var once, ..] ? once.Start + once.Length : placed.Timeline.Length)
                    .Concat(Events.Select(static happening => happening.Time)).DefaultIfEmpty().Max();
            // With nothing but repeating movements, the longest round sets the length: waves of
            // 1.5 and 2 seconds give 2.
            if (Length == 0) Length = _repeated.Select(static repeated => repeated.Length).DefaultIfEmpty().Max();
            Events.Sort(static (a, b) => a.Time.CompareTo(b.Time));
            // Movements with a time of their own override those that repeat throughout.
            return new AnimationClip(name, Length, Loops, [.. _repeated.SelectMany(repeated => repeated.Place(Length)), .. Timelines], Events);
        }

        /// <summary>
        /// Nested includes keep their own placements behind the new one, so the list runs from the
        /// outermost to the innermost.
        /// </summary>
        static IEnumerable<PlacedTimeline> Place(AnimationClip other, Placement placement) =>
            other.Timelines.Select(placed => placed with { Placements = [placement, .. placed.Placements] });
    }
}
