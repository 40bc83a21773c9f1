using engine.draw;
using engine.scene;
using engine.tweens;

namespace views.kit.flares;

/// <summary>A shine that sweeps over a picture every few seconds and so draws the eye to it.</summary>
public sealed class UIFlare : Component
{
    [Bound] Image _image;
    [Bound] Material? _flareMaterial;
    [Bound] Curve? _moveCurve;
    [Bound] bool _animateFromStart = true;
    Sequence? _sweeps;

    /// <summary>Seconds of one sweep.</summary>
    [field: Bound] public float MoveTime { get; set; } = FlareUtility.FlareDefaultMoveTime;

    /// <summary>Seconds of rest before each sweep.</summary>
    [field: Bound] public float MoveDelay { get; set; } = FlareUtility.FlareDefaultIdleMoveDelay;

    /// <summary>Sweeps follow one another.</summary>
    public bool IsMoving => _sweeps is { IsActive: true };

    /// <summary>The picture's own; no other one shines with it.</summary>
    public Material FlareMaterial => _image.OwnMaterial;

    /// <summary>Where the shine stands, from 0 to 1.</summary>
    public float Position
    {
        get;
        set
        {
            field = value;
            UIFlareMaterialSettings.SetPosition(FlareMaterial, value);
        }
    }

    /// <summary>Begins a row of sweeps that only <see cref="StopMoving"/> ends.</summary>
    public Sequence StartMoving()
    {
        StopMoving();
        return _sweeps = CreateSweep().Looped();
    }

    /// <summary>A single sweep, to be put into a sequence or left to itself.</summary>
    public Sequence MoveOnce()
    {
        StopMoving();
        return CreateSweep();
    }

    public void StopMoving()
    {
        _sweeps?.Kill();
        _sweeps = null;
        if (Position != 0) Position = 0;
    }

    protected override void OnCreate()
    {
        if (_flareMaterial != null) _image.Material = _flareMaterial;
        if (_animateFromStart) StartMoving();
    }

    Sequence CreateSweep()
    {
        var sweep = To.Value(() => 0f, v => Position = v, 1, MoveTime, this);
        if (_moveCurve != null) sweep.WithEase(_moveCurve);
        return new Sequence().WithTarget(this).AppendInterval(MoveDelay).Append(sweep);
    }
}
