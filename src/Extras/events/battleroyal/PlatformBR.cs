using System.Numerics;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tweens;
using model.config;
using sound;
using views;

namespace events.battleroyal;

/// <summary>A row of rocks for players with the same number of won levels. It sinks behind them.</summary>
public class PlatformBR : BaseViewCoreController, IPointerClick
{
    /// <summary>The horizon, in screen units above the middle of the lake, and the distance of the player's own row below it.</summary>
    const float Horizon = 140, Depth = 398;

    /// <summary>Factors for the distance to the horizon and for the size, per row.</summary>
    const float Approach = 0.437f, Shrinking = 0.68f;

    /// <summary>Rows further away are hidden by the haze.</summary>
    const float MostSeen = 3;

    const float ShakeTime = 2, SinkTime = 1.8f;
    static readonly Vector2 Sunken = new(0, -190);

    /// <summary>Positions of the players in this row. The first one is for the current player.</summary>
    [field: Bound] public List<Node> SpawnPoints { get; private set; } = [];

    /// <summary>Places where players fall after a failed jump from here.</summary>
    [field: Bound] public List<DiePointBR> DiePoints { get; private set; } = [];

    /// <summary>Target for a bubble about the rocks.</summary>
    [field: Bound] public Node BubblePoint { get; private set; } = null!;

    /// <summary>Position of the number of further players.</summary>
    [field: Bound] public Node OthersPoint { get; private set; } = null!;

    /// <summary>The rocks; null for the shore, which does not sink.</summary>
    [Bound] Node? _graphic;

    /// <summary>The visible part of the rocks below the surface.</summary>
    [Bound] Node? _sunken;

    [Bound] WorldSprite? _waveDown, _waveUp;
    [Bound] Node? _vfx;
    [Bound] Material? _lavaMaterial;
    bool _isSinking;

    /// <summary>Raised when the player taps the row.</summary>
    public event Action<PlatformBR>? Clicked;

    /// <param name="rows">Distance from the row in front of the player: 1 is the next one, -1 the last one.</param>
    public virtual void SetDistance(float rows)
    {
        float ahead = Math.Max(rows, 0);
        Node.LocalPosition = new Vector2(0, Horizon - Depth * MathF.Pow(Approach, ahead) + Math.Min(rows, 0) * 240);
        Node.Scale = new Vector2(MathF.Pow(Shrinking, ahead) - Math.Min(rows, 0) * 0.1f);
        Node.Z = rows;
        Node.ActiveSelf = rows is > -2 and < MostSeen;
    }

    public void OnPointerClick(PointerEvent pointer) => Clicked?.Invoke(this);

    /// <summary>Shows the row as already sunk.</summary>
    public void SetSunken()
    {
        _graphic?.ActiveSelf = false;
        _sunken?.ActiveSelf = true;
    }

    /// <summary>Lets the rocks shake and sink between two waves.</summary>
    public void PlatformDown(Sequence sequence, double start)
    {
        if (_graphic == null || _sunken == null || _waveDown == null || _waveUp == null) return;
        var pictures = _graphic.AllBelow<WorldSprite>();
        sequence
            .InsertCall(start, () =>
            {
                _vfx?.ActiveSelf = true;
                SoundManager.Play(AudioClipType.rock_scrape_2);
            })
            .Insert(start, _graphic.ShakePosition(new Vector2(9, 0), ShakeTime))
            .InsertCall(start + 0.3, () =>
            {
                _isSinking = true;
                _lavaMaterial = _lavaMaterial!.Copy();
                foreach (var picture in pictures) picture.Material = _lavaMaterial;
            })
            .Insert(start + 0.2, _waveDown.TweenAlpha(1, 0.1f)).Insert(start + 0.3, _waveDown.TweenAlpha(0, 0.5f))
            .Insert(start + 0.3, _waveDown.Node.TweenBy(new Vector2(0, 54), 0.3f))
            .Insert(start + 0.4, _graphic.TweenScale(new Vector2(1, 0.77f), SinkTime))
            .Insert(start + 0.55, _waveUp.TweenAlpha(1, 0.1f)).Insert(start + 0.55, _waveUp.Node.TweenBy(new Vector2(0, 63), 0.5f))
            .Insert(start + 0.65, _waveUp.TweenAlpha(0, 0.8f));
        foreach (var picture in pictures)
            sequence.Insert(start + 0.3, picture.Node.TweenBy(Sunken, SinkTime).WithEase(Ease.InOutQuad)).Insert(start + 1.2, picture.TweenAlpha(0, 0.9f));
        sequence.InsertCall(start + 1.2, () =>
        {
            _sunken.ActiveSelf = true;
            foreach (var picture in _sunken.AllBelow<WorldSprite>()) picture.TweenAlpha(1, 0.9f).From(0);
        });
    }

    protected override void OnUpdate()
    {
        if (_isSinking) _lavaMaterial!.Set("_Pos", Node.ToWorld(new Vector2(0, -70)).Y);
    }
}
