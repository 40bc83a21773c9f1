using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using match3.model;
using match3.view.animations;
using static match3.model.GameFieldChipData;
using static match3.view.animations.AnimationType;

namespace match3.view;

/// <summary>A piece on the board: its position, its movement, and anything that can cover a piece. A child view draws the piece itself.</summary>
public sealed partial class ChipViewController : Component
{
    // Nested from the outside in: overall size, jolts, and the piece without its blockers.
    [Bound] Node _scale, _bounce, _body;

    [Bound] WorldSprite _block, _ice, _tag;
    [Bound] FlareController _flare;
    [Bound] GeneratorMask _generatorMask;

    /// <summary>By the number of remaining layers.</summary>
    [Bound] Sprite[] _chains, _ices, _ambers;

    /// <summary>Masks for the shine on pieces that the player should notice, by grade.</summary>
    [Bound] Dictionary<TYPE, Sprite[]> _flareMasks;

    readonly GameFieldChipData _data = new(TYPE.COLOR);
    readonly DelayedValues<uint> _dataUpdates;
    readonly DelayedCall _show, _hide, _hitBounce, _impulse, _destroy, _return, _variantDestroy;
    readonly DelayedCall[] _calls;
    ChipViewAnimationController _animations = null!;
    ChipsPools? _pools;
    bool _alive, _covered, _comesFromGenerator, _wasThere, _shrinks;
    (float Force, float Duration, int Vibrato) _hit;
    Vector2 _push;

    public ChipViewController()
    {
        _dataUpdates = new DelayedValues<uint>(data => SetData(data), IsOutdated);
        _show = new DelayedCall(ShowNow);
        _hide = new DelayedCall(() => ChipVariantController?.SetVisible(false));
        _hitBounce = new DelayedCall(() => _animations.PlayHitBounce(_hit.Force, _hit.Duration, _hit.Vibrato));
        _impulse = new DelayedCall(() => _animations.PlayImpulse(_push));
        _destroy = new DelayedCall(DestroyNow);
        _return = new DelayedCall(ReturnToPoolInstant);
        _variantDestroy = new DelayedCall(() => ChipVariantController?.ShowDestroyAnimation());
        _calls = [_show, _hide, _hitBounce, _impulse, _variantDestroy, _destroy, _return];
    }

    public ChipVariantViewControllerBase? ChipVariantController { get; private set; }

    /// <summary>Code of the current state.</summary>
    public uint Data => _data.GetData();

    protected override void OnCreate() =>
        _animations = new ChipViewAnimationController(Node, _scale, _bounce, _body, LiftWithGlow, Lift);

    /// <summary>Adds the piece to the board.</summary>
    internal void Alive(Node layer, ChipsPools pools)
    {
        _pools = pools;
        _alive = true;
        Node.SetParent(layer, keepWorldPlace: false);
    }

    public void SetChipVariant(ChipVariantViewControllerBase variant)
    {
        ChipVariantController = variant;
        variant.Node.SetParent(_body, keepWorldPlace: false);
        variant.SetData(Data);
    }

    public void SetPosition(Vector3 position) => Node.Place(position);

    /// <summary>Shows another state of the piece at once.</summary>
    public void SetData(uint data, bool updatesVariant = true, bool endsSpawn = true)
    {
        if (!_alive) return;
        _animations.KillAnimations(ALL, includeGeneratorSpawn: endsSpawn);
        bool wasProtected = _data.HasProtects;
        _data.SetData(data);
        _tag.Enabled = _data.tag;
        _block.FlipX = _data.chainFlip;
        _block.Show(_data.chain > 0 ? Find(_chains, _data.chain) : Find(_ambers, _data.amber));
        _ice.Show(Find(_ices, _data.ice));
        UpdateFlare();
        if (_data.HasProtects) _body.Scale = new Vector2(GameFieldViewConfig.BLOCKED_SCALE);
        else if (wasProtected) _animations.PlayUnblockBounce();
        if (updatesVariant) ChipVariantController?.SetData(data);
    }

    /// <summary>Shows another state after the delay. States appear in the order of the calls.</summary>
    public void UpdateData(uint data, float delay)
    {
        if (!_alive) return;
        if (delay > 0) _dataUpdates.Add(data, delay);
        else SetData(data);
    }

    /// <summary>Stops the piece's own movement while a cloud or another cover is above the cell.</summary>
    public void SetCover(bool isCovered)
    {
        _covered = isCovered;
        SetData(Data, endsSpawn: false);
        ChipVariantController?.SetCover(isCovered);
    }

    public void FlipOyster(uint data, bool isCovered)
    {
        if (!_alive) return;
        _animations.KillAnimations(ALL);
        _data.SetData(data);
        (ChipVariantController as OysterChipVariantViewController)?.FlipOyster(data, isCovered);
        UpdateFlare();
    }

    public void SetMKHint(bool isHintOn) => (ChipVariantController as MKChipVariantViewController)?.SetHint(isHintOn);

    protected override void OnUpdate()
    {
        var clock = Engine.Current.Clock;
        _dataUpdates.Update(clock.Time);
        foreach (var call in _calls) call.Update(clock.Time);
        _animations.Update(clock.Delta);
    }

    /// <summary>Whether the state is older than the current one. Layers and grades only decrease, except that an oyster closes again.</summary>
    bool IsOutdated(uint data) => _data.type != TYPE.OYSTER && (GetGrade(data) > _data.grade || GetChain(data) > _data.chain
        || GetAmber(data) > _data.amber || GetIce(data) > _data.ice);

    void UpdateFlare()
    {
        var masks = _flareMasks.GetValueOrDefault(_data.type, []);
        _flare.SetMask(_covered ? null
            : _data.ice > 1 ? _ice.Sprite
            // A ruby glitters through its last layer of amber.
            : _data is { type: TYPE.RUBY, amber: 1 } ? _block.Sprite
            : _data.HasProtects ? null
            : Find(masks, Math.Max(_data.grade, 1)));
    }

    static Sprite? Find(Sprite[] pictures, int layers) => layers >= 1 && layers <= pictures.Length ? pictures[layers - 1] : null;
}
