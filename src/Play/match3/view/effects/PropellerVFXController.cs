using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.scene;
using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.view.effects;

/// <summary>A flying rocket. The rules report its position and speed from time to time, and it continues by itself in between.</summary>
public sealed class PropellerVFXController : Component
{
    /// <summary>Seconds after the longest flight at which a rocket disappears if the rules no longer report it.</summary>
    const float Patience = 2;

    const int LinesOrder = 5000;

    /// <summary>The special that the rocket carries.</summary>
    [Bound] WorldSprite _sf;
    [Bound] WorldSprite _shadow;
    [Bound] Sprite _bombSprite, _lineSprite;

    /// <summary>Points towards the target.</summary>
    [Bound] Node _nose;

    PropellerLines? _lines;
    Match3Levels.PropellerSettings _settings = new();
    double _startTime, _destroyTime;
    float _flyDuration, _z, _speedZ;
    Vector2 _position, _speed;

    /// <summary>What to draw for new flights: 0 nothing, 1 the target, 2 also the speed.</summary>
    public static int DebugMode { get => TestSwitches.Current.PropellerDebugMode; set => TestSwitches.Current.PropellerDebugMode = value; }

    public void SetData(Match3Levels.PropellerSettings settings, SPEC_LOGIC specLogic, uint orientation, Vector2 position, Vector2 speed, float speedZ)
    {
        _settings = settings;
        _sf.Sprite = _shadow.Sprite = specLogic switch { SPEC_LOGIC.BOMB_FLY => _bombSprite, SPEC_LOGIC.LINE_FLY => _lineSprite, _ => null };
        _sf.Enabled = _shadow.Enabled = _sf.Sprite != null;
        _sf.Node.Angle = _shadow.Node.Angle = orientation != 0 ? 90 : 0;
        _startTime = Engine.Current.Clock.Time;
        _destroyTime = _startTime + settings.FlyDurationMax + Patience;
        if (DebugMode > 0) InitDebug();
        Move(0, position, position, speed, 0, speedZ);
        Show(0);
    }

    /// <param name="flyDuration">Seconds between the launch and this report.</param>
    /// <param name="position">Position on the ground.</param>
    /// <param name="z">Height, from 0 to 1.</param>
    public void Move(float flyDuration, Vector2 position, Vector2 target, Vector2 speed, float z, float speedZ)
    {
        _lines?.Move(target, speed, flyDuration - _flyDuration);
        (_flyDuration, _position, _speed, _z, _speedZ) = (flyDuration, position, speed, z, speedZ);
    }

    /// <summary>Removes the rocket when it hits its target, at this time after the launch.</summary>
    public void Remove(float destroyDuration)
    {
        _destroyTime = _startTime + destroyDuration;
        if (Engine.Current.Clock.Time > _destroyTime) Node.ActiveSelf = false;
    }

    protected override void OnDisable()
    {
        _lines?.Node.Destroy();
        _lines = null;
    }

    protected override void OnUpdate()
    {
        var now = Engine.Current.Clock.Time;
        if (now > _destroyTime) Node.ActiveSelf = false;
        else Show((float)(now - _startTime - _flyDuration));
    }

    void InitDebug()
    {
        _lines?.Node.Destroy();
        var lines = new Node("Rocket's lines", Node.Parent);
        lines.Add(new SortingGroup { SortingLayer = nameof(SORTING_LAYER_NAME.Match3_above), SortingOrder = LinesOrder });
        _lines = lines.Add<PropellerLines>();
    }

    void Show(float sinceReport)
    {
        _lines?.Show(_position + _speed * sinceReport, withSpeed: DebugMode > 1);
        var height = Math.Clamp(_z + _speedZ * sinceReport, 0, 1);
        Node.LocalPosition = _position + _speed * sinceReport + new Vector2(0, height * _settings.ZtoY * GameFieldConfig.GAME_FIELD_CELL_SIZE);
        Node.Scale = new Vector2(float.Lerp(1, _settings.ScaleMax, height));
        if (_speed != Vector2.Zero) _nose.Angle = float.RadiansToDegrees(MathF.Atan2(_speed.Y, _speed.X)) - 90;
    }
}
