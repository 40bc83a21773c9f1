/*
 * Builds a SkeletonData from a character's file, with a new reader for each call of the static
 * Read. Each top-level line goes to the method for its first word, which fills the lists of bones,
 * slots, skins and clips; Finish then ties the animation channels to bones and slots. Names are
 * looked up at once, so bones must stand before the slots that use them, and slots before skins.
 * Channels are matched last, so animations may stand before both. Mistakes go to the caller's list
 * through Report, and reading goes on with a fallback.
 */
using System.Numerics;
using engine.animation;
using engine.draw;
using engine.templates;

namespace engine.skeletons;

/// <summary>
/// Reads characters from <c>content/skeletons</c>; the README there describes the format. Mistakes do not stop it from reading the rest.
/// </summary>
sealed class SkeletonReader
{
    const string Position = "at", Angle = "angle", Scale = "scale", Size = "size", Tint = "color", Nothing = "none";

    readonly TemplateFile _file;
    readonly Func<string, Sprite?> _findSprite;
    readonly Func<string, TemplateFile?> _findFile;
    readonly List<TemplateMistake> _mistakes;
    readonly ClipReader _clipReader;
    readonly List<AnimationClip> _animations = [];
    readonly List<Bone> _bones = [];
    readonly List<Slot> _slots = [];
    readonly List<Skin> _skins = [];
    readonly Skin _ownSkin = new("");
    Rect _frame = new(-100, 0, 200, 200);
    float _mix = 0.2f;

    SkeletonReader(TemplateFile file, Func<string, Sprite?> findSprite, Func<string, TemplateFile?> findFile, List<TemplateMistake> mistakes)
    {
        (_file, _findSprite, _findFile, _mistakes) = (file, findSprite, findFile, mistakes);
        _clipReader = new ClipReader(Report);
    }

    /// <param name="file">The character's file.</param>
    /// <param name="findSprite">Returns null for a name without a picture.</param>
    /// <param name="findFile">Finds other files, for animations that characters share.</param>
    /// <param name="mistakes">Receives all mistakes.</param>
    public static SkeletonData Read(TemplateFile file, Func<string, Sprite?> findSprite, Func<string, TemplateFile?> findFile, List<TemplateMistake> mistakes)
    {
        var reader = new SkeletonReader(file, findSprite, findFile, mistakes);
        foreach (var line in ScriptLine.Parse(file.Text)) reader.Read(line);
        return reader.Finish();
    }

    void Report(int line, string text) => _mistakes.Add(new TemplateMistake(_file.Path, line, text));

    void Read(ScriptLine line)
    {
        switch (line.Words)
        {
            case ["size", ..]:
                // The position is the middle of the frame's lower edge: size 200,300 at 10,0 gives
                // a left edge of 10 - 200 / 2 = -90 and a bottom of 0. A position without a size
                // changes nothing.
                var room = new WordReader(line, 0, Report).TakeSettings(Size, Position);
                if (room.TryGetValue(Size, out var size))
                    _frame = new Rect(room.GetValueOrDefault(Position).X - size.X / 2, room.GetValueOrDefault(Position).Y, size.X, size.Y);
                break;
            case ["mix", ..]:
                if (new WordReader(line, 0, Report).TakeSettings("mix").TryGetValue("mix", out var mix)) _mix = mix.X;
                break;
            case ["use", var name]: Use(line, name); break;
            case ["bones"]: line.Below.ForEach(bone => ReadBone(bone, -1)); break;
            case ["slots"]: line.Below.ForEach(ReadSlot); break;
            case ["skin", var name]: ReadSkin(line, name); break;
            // The clip reader handles motions itself; only the clips of animation lines are
            // collected here.
            case ["motion", ..]: _clipReader.Read(line); break;
            case ["animation", ..]:
                if (_clipReader.Read(line) is { } clip) _animations.Add(clip);
                break;
            default: Report(line.Number, $"'{string.Join(' ', line.Words)}' is none of: size, mix, use, bones, slots, skin, motion, animation"); break;
        }
    }

    void Use(ScriptLine line, string name)
    {
        if (_findFile(name) is { } shared) _clipReader.ReadShared(ScriptLine.Parse(shared.Text));
        else Report(line.Number, $"there is no file '{name}' with movements");
    }

    /// <summary>
    /// Adds the bone and then, recursively, the bones indented below it. The index is taken before
    /// the children are read, so parents precede their children in the list, which Skeleton.Place
    /// relies on. A bone "body" with "head" and "tail" below it gives the indexes 0, 1, 2 and the
    /// parents -1, 0, 0.
    /// </summary>
    void ReadBone(ScriptLine line, int parent)
    {
        // The position comes first, without a name.
        var words = new WordReader(line, 1, Report);
        var position = Vector4.Zero;
        if (words.TakeName(Position, Angle, Scale) is { } place && !ClipReader.TryParseValue(place, out position))
            Report(line.Number, $"'{place}' is not a position such as 10,20");
        var settings = words.TakeSettings(Angle, Scale);
        var scale = settings.GetValueOrDefault(Scale, Vector4.One);
        // The second bone is added all the same and can carry children, but slots and channels
        // that look up the name find the first one.
        if (_bones.Exists(bone => bone.Name == line.Words[0])) Report(line.Number, $"there are two bones '{line.Words[0]}'");
        int index = _bones.Count;
        _bones.Add(new Bone(line.Words[0], parent, new Vector2(position.X, position.Y), settings.GetValueOrDefault(Angle).X, new Vector2(scale.X, scale.Y)));
        foreach (var child in line.Below) ReadBone(child, index);
    }

    void ReadSlot(ScriptLine line)
    {
        string name = line.Words[0], boneName = name;
        int first = 1;
        // "hat on head" puts the slot "hat" on the bone "head", and its picture starts at word 3.
        // Without "on", the slot uses the bone of its own name, and the picture starts at word 1.
        if (line.Words is [_, "on", var named, ..]) (boneName, first) = (named, 3);
        int bone = _bones.FindIndex(other => other.Name == boneName);
        if (bone < 0) Report(line.Number, $"there is no bone '{boneName}'; there are {string.Join(", ", _bones.Select(static other => other.Name))}");
        // A slot without a picture is filled by skins.
        string atRest = line.Below.Count == 0 ? name : line.Below[0].Words[0];
        // Words on the slot's own line win over the lines below it. With "open" and "closed"
        // below, "eye on head" starts as "open", but "eye on head none" starts hidden. Any other
        // word stands for a picture that is stored under the slot's name.
        if (line.Words.Length > first) atRest = line.Words[first] == Nothing ? Nothing : name;
        if (line.Words.Length > first && atRest != Nothing) ReadAttachment(line, first, _ownSkin, name, name);
        foreach (var other in line.Below) ReadAttachment(other, 1, _ownSkin, name, other.Words[0]);
        // An unknown bone has the index -1 and is replaced by the first bone. That index is valid
        // even without any bones in the file, as Finish then adds a root.
        _slots.Add(new Slot(name, Math.Max(bone, 0), atRest));
    }

    void ReadSkin(ScriptLine line, string name)
    {
        var skin = new Skin(name);
        foreach (var entry in line.Below)
        {
            // "eye/closed" is one of several pictures of the slot "eye".
            string[] place = entry.Words[0].Split('/');
            // Without a slash, the first and last part are the same, so "hat" sets the picture
            // "hat" of the slot "hat".
            if (_slots.Exists(slot => slot.Name == place[0])) ReadAttachment(entry, 1, skin, place[0], place[^1]);
            else Report(entry.Number, $"there is no slot '{place[0]}'; there are {string.Join(", ", _slots.Select(static slot => slot.Name))}");
        }
        _skins.Add(skin);
    }

    void ReadAttachment(ScriptLine line, int first, Skin skin, string slot, string name)
    {
        var words = new WordReader(line, first, Report);
        string? picture = words.TakeName(Position, Angle, Scale, Size, Tint);
        var settings = words.TakeSettings(Position, Angle, Scale, Size, Tint);
        var sprite = picture == null ? null : _findSprite(picture);
        if (sprite == null) Report(line.Number, picture == null ? $"'{name}' needs the name of a picture" : $"there is no picture '{picture}'");
        var scale = settings.GetValueOrDefault(Scale, Vector4.One);
        // The size is turned into a factor on top of the scale: a sprite of 100 x 50 with size
        // 50,50 is scaled by 0.5 and 1. This needs the sprite's own size, so it is skipped if
        // there is no sprite.
        if (sprite != null && settings.TryGetValue(Size, out var size)) scale *= size / new Vector4(sprite.Size, 1, 1);
        var place = Matrix3x2.CreateScale(scale.X, scale.Y) * Matrix3x2.CreateRotation(float.DegreesToRadians(settings.GetValueOrDefault(Angle).X));
        var at = settings.GetValueOrDefault(Position);
        // Set after scaling and rotating, so neither of them shifts the position.
        place.Translation = new Vector2(at.X, at.Y);
        var tint = settings.GetValueOrDefault(Tint, Vector4.One);
        // Stored even without a sprite, so that CheckPictures finds the name and does not report
        // the same mistake again for each animation.
        skin.Set(slot, name, new Attachment(sprite, place, new Color(tint.X, tint.Y, tint.Z, tint.W)));
    }

    SkeletonData Finish()
    {
        // A file without bones only contains animations for others.
        if (_bones.Count == 0) _bones.Add(new Bone("root", -1, Vector2.Zero, 0, Vector2.One));
        // The levers are created in the order of the set's channels, because Skeleton.Place reads
        // lever and pose value by the same index.
        var animations = new AnimationSet(_animations);
        return new SkeletonData
        {
            Name = Path.GetFileNameWithoutExtension(_file.Path), Frame = _frame, Mix = _mix, Animations = animations, Skins = _skins, OwnSkin = _ownSkin,
            Bones = _bones, Slots = _slots, Levers = animations.Channels.Select(FindLever).ToArray(),
        };
    }

    /// <summary>
    /// Finds the bone or slot that a channel moves. An unknown property or target gives Lever.None
    /// instead of being left out, which keeps the indexes of the other levers in step with their
    /// channels.
    /// </summary>
    Lever FindLever(Channel channel)
    {
        LeverKind? kind = channel.Property switch
        {
            "pos" => LeverKind.Position,
            "angle" => LeverKind.Angle,
            "scale" => LeverKind.Scale,
            "picture" => LeverKind.Picture,
            "color" => LeverKind.Color,
            "alpha" => LeverKind.Alpha,
            "order" => LeverKind.Order,
            _ => null,
        };
        if (kind == null)
            Report(channel.Line, $"'{channel.Property}' cannot be animated; a bone has pos, x, y, angle and scale, a slot has picture, color, alpha and order");
        // Relies on the order of LeverKind: the kinds up to Scale belong to bones, the later ones
        // to slots. For an unknown property the comparison with null is false, and the index found
        // is not used.
        bool isBone = kind <= LeverKind.Scale;
        int index = isBone ? _bones.FindIndex(bone => bone.Name == channel.Target) : _slots.FindIndex(slot => slot.Name == channel.Target);
        if (kind == LeverKind.Picture) CheckPictures(channel);
        if (kind != null && index >= 0) return new Lever(kind.Value, index);
        // A missing target is only reported for channels that have a line number; the others are
        // dropped silently.
        if (kind != null && channel.Line > 0) Report(channel.Line, $"there is no {(isBone ? "bone" : "slot")} '{channel.Target}'");
        return Lever.None;
    }

    /// <summary>
    /// Reports keys that name a picture which neither the character's own skin nor any other has
    /// for the slot. One skin with the picture is enough. It has to run after all lines are read,
    /// as skins may follow the animations.
    /// </summary>
    void CheckPictures(Channel channel)
    {
        var timelines = _animations.SelectMany(static clip => clip.Timelines).Select(static placed => placed.Timeline)
            .Where(timeline => timeline.Target == channel.Target && timeline.Property == channel.Property && timeline.Line > 0);
        // Several clips can place the same timeline; Distinct keeps its mistakes from being
        // reported once per clip.
        foreach (var timeline in timelines.Distinct())
            foreach (var key in timeline.Keys)
                if (key.Word != Nothing && !_skins.Append(_ownSkin).Any(skin => skin.Find(channel.Target, key.Word ?? "") != null))
                    Report(timeline.Line, $"'{channel.Target}' has no picture '{key.Word}'; '{Nothing}' hides it");
    }
}
