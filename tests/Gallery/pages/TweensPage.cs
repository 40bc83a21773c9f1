/*
 * Demonstrates tweens that run by themselves once OnFirstFrame has started them. Each ease gets a
 * clone of _easeCard with its curve drawn as a mesh and a ball that follows the same curve, both
 * placed by PlaceOf. Loop and Repeat wrap the other animations in endless sequences: Loop repeats
 * a tween, while Repeat calls a function that starts a new one.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;

namespace gallery.pages;

/// <summary>All eases next to each other, a path, a sequence, punch and shake.</summary>
sealed class TweensPage : Component
{
    const float Duration = 1.4f, Rest = 0.8f;

    [Bound] Node _eases, _traveller, _punched, _shaken, _jumper;
    [Bound] Node[] _dots, _parts;
    [Bound] Node _easeCard;

    public static void Build(Node page) => GameViews.Show(page, "TweensPage");

    protected override void OnFirstFrame()
    {
        foreach (var ease in Enum.GetValues<Ease>()) Show(ease, _easeCard.Clone(_eases));
        Travel();
        Assemble();
        Repeat(() => _punched.PunchScale(new Vector2(0.3f), 0.7f));
        Repeat(() => _shaken.ShakePosition(new Vector2(34), 0.7f, vibrato: 26));
        // The position is read at each repeat, so the sign of the target's X depends on where the
        // jumper stands then.
        Repeat(() => _jumper.Jump(new Vector2(-_jumper.LocalPosition.X, _jumper.LocalPosition.Y), 120, 3, 1.2f));
    }

    static void Show(Ease ease, Node card)
    {
        card.ActiveSelf = true;
        card.Find("name")!.Require<Label>().Text = ease.ToString();
        var plot = card.Find("plot")!;
        plot.Add(new MeshView { Mesh = Draw(ease, plot.Size), Color = Color.Parse("#8fe0ff") });
        var ball = card.Find("ball")!;
        var size = plot.Size;
        // The tween itself is linear because PlaceOf already applies the ease; a second ease would
        // take the ball off the drawn curve's timing.
        Loop(To.Value(() => 0f, t => ball.LocalPosition = PlaceOf(ease, t, size), 1, Duration, ball).WithEase(Ease.Linear));
    }

    static Mesh Draw(Ease ease, Vector2 size)
    {
        const int Steps = 60;
        const float Half = 2.5f;
        var line = new Mesh();
        for (int i = 0; i <= Steps; i++)
        {
            // The direction comes from the neighbours on both sides. At the ends the index is
            // clamped, so step 0 uses points 0 and 1, and step 60 uses points 59 and 60.
            var along = PlaceOf(ease, Math.Min(i + 1f, Steps) / Steps, size) - PlaceOf(ease, Math.Max(i - 1f, 0) / Steps, size);
            var side = Vector2.Normalize(new Vector2(-along.Y, along.X)) * Half;
            line.Positions.Add(PlaceOf(ease, (float)i / Steps, size) + side);
            line.Positions.Add(PlaceOf(ease, (float)i / Steps, size) - side);
            // Joins this pair of vertices to the previous one, which the first step lacks. Step 1
            // gives 0, 1, 2 and 2, 1, 3.
            if (i > 0)
                line.Triangles.AddRange([(ushort)(2 * i - 2), (ushort)(2 * i - 1), (ushort)(2 * i), (ushort)(2 * i), (ushort)(2 * i - 1), (ushort)(2 * i + 1)]);
        }
        return line;
    }

    /// <summary>
    /// Centres the plot on the origin: for a size of (200, 100), time 0.25 with an eased value of
    /// 0.5 gives (-50, 0). Eased values outside 0 to 1 lie beyond the plot's height.
    /// </summary>
    static Vector2 PlaceOf(Ease ease, float time, Vector2 size) => new Vector2(time - 0.5f, Easing.Apply(ease, time) - 0.5f) * size;

    /// <summary>Moves repeatedly through all points.</summary>
    void Travel()
    {
        var points = _dots.Select(static dot => dot.LocalPosition).ToArray();
        // Starting at the last point, where the path also ends, closes the round, so the loop has
        // no visible jump.
        _traveller.LocalPosition = points[^1];
        _traveller.Follow(start => TweenPath.Through(start, points), 4).WithEase(Ease.InOutSine).Looped();
    }

    /// <summary>Animates elements one by one, each starting slightly before the previous one ends.</summary>
    void Assemble()
    {
        var sequence = new Sequence();
        for (int i = 0; i < _parts.Length; i++)
        {
            var part = _parts[i];
            // Hides the part until its own tween begins.
            part.Scale = default;
            // Starts are 0.15 apart but growing takes 0.4, so the third part starts at 0.3 while
            // the first is still growing.
            sequence.Insert(i * 0.15, part.TweenScale(1, 0.4f).WithEase(Ease.OutBack))
                .Insert(i * 0.15, part.TweenAngle(360, 0.5f).WithEase(Ease.OutQuad));
        }
        sequence.AppendInterval(Rest);
        // Duration is read anew for each part, so each shrinks from where the sequence ends so
        // far.
        foreach (var part in _parts) sequence.Insert(sequence.Duration, part.TweenScale(0, 0.25f).WithEase(Ease.InBack));
        sequence.AppendInterval(0.3).Looped();
    }

    static void Loop(Tween tween) => new Sequence().Append(tween).AppendInterval(Rest).Looped();

    /// <summary>
    /// The pause of 2.2 seconds outlasts the longest animation started here, 1.2, so each ends
    /// before the next begins.
    /// </summary>
    static void Repeat(Action start) => new Sequence().AppendCall(start).AppendInterval(Duration + Rest).Looped();
}
