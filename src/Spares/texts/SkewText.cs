using System.Numerics;
using engine.scene;
using engine.text;
using engine.tweens;

namespace spares.texts;

/// <summary>Bends a line of text along a curve and slants its letters.</summary>
public sealed class SkewText : Component
{
    const float Step = 0.001f;

    /// <summary>From the left end of the line (0) to the right one (1).</summary>
    [Bound] Curve _vertexCurve = new(new(0, 0), new(0.25f, 2), new(0.5f, 0), new(0.75f, 2), new(1, 0));

    [Bound] float _curveScale = 1;

    /// <summary>In percent of the height of a letter.</summary>
    [Bound] float _shearAmount = 1;

    [Bound] Label _label;

    protected override void OnEnable() => _label.Pose = Bend;
    protected override void OnDisable() => _label.Pose = null;

    CharacterPose Bend(int index)
    {
        var letter = _label.Characters[index];
        var line = _label.Lines[letter.Line];
        float place = (letter.Pen.X + letter.Advance / 2 - line.Left) / Math.Max(line.Width, 1);
        float height = HeightAt(place), slope = (HeightAt(place + Step) - height) / (Step * Math.Max(line.Width, 1));
        return CharacterPose.Rest with
        {
            Offset = new Vector2(0, height), Angle = float.RadiansToDegrees(MathF.Atan(slope)), Slant = _shearAmount / 100,
        };
    }

    float HeightAt(float place) => _vertexCurve.Evaluate(place) * _curveScale;
}
