using engine.draw;
using engine.scene;
using engine.tweens;

namespace views.kit.flares;

/// <summary>A shine that regularly sweeps over a picture to attract attention.</summary>
public sealed class UIFlare : Component
{
    [Bound] Image _image;
    [Bound] Material? _flareMaterial;
    [Bound] Curve? _moveCurve;
    [Bound] bool _animateFromStart = true;
    Sequence? _sweeps;

    /// <summary>Seconds of a sweep.</summary>
    [field: Bound] public float MoveTime { get; set; } = FlareUtility.FlareDefaultMoveTime;

    /// <summary>Seconds before each sweep.</summary>
    [field: Bound] public float MoveDelay { get; set; } = FlareUtility.FlareDefaultIdleMoveDelay;

    /// <summary>Whether it sweeps regularly.</summary>
    public bool IsMoving => _sweeps is { IsActive: true };

    /// <summary>A separate material, so that other pictures do not shine.</summary>
    public Material FlareMaterial => _image.OwnMaterial;

    /// <summary>Position of the shine, from 0 to 1.</summary>
    public float Position
    {
        get;
        set
        {
            field = value;
            UIFlareMaterialSettings.SetPosition(FlareMaterial, value);
        }
    }

    /// <summary>Starts regular sweeps until <see cref="StopMoving"/>.</summary>
    public Sequence StartMoving()
    {
        StopMoving();
        return _sweeps = CreateSweep().Looped();
    }

    /// <summary>Creates a single sweep, which can be added to a sequence.</summary>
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
