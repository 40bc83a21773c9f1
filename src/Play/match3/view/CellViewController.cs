using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.scene;
using match3.model;
using match3.view.animations;
using model.config;
using sound;
using static match3.model.GameFieldCellData;

namespace match3.view;

/// <summary>The contents of a single cell: glass below the pieces, and obstacles of one cell. Larger obstacles have their own views.</summary>
public sealed class CellViewController : Component
{
    const int GLASS_SORTING_ORDER = -140, BLOCK_SORTING_ORDER = 10, FLOWER_BED_SORTING_ORDER = 6;
    const float TapForce = 0.1f, TapDuration = 0.3f;
    const int Vibrato = 10;

    /// <summary>Additional data of a flower pot with all its flowers.</summary>
    const uint FullPot = 2;

    /// <summary>By the number of remaining hits.</summary>
    [Bound] Sprite[] _glass, _hardGlass, _runeGlass;

    [Bound] Sprite _emptyPotPicture;
    [Bound] WorldSprite _exit, _under, _canvas;
    [Bound] Node _shaken;
    [Bound] Node[] _flowers;
    [Bound] FlareController _flare;

    readonly GameFieldCellData _data = new(0);
    readonly DelayedValues<uint> _dataUpdates;
    readonly DelayedCall _hide, _show, _shake, _stopShake, _bounce;
    ShakeAnimation _shaking = null!;
    HitBounceAnimation _bouncing = null!;
    GrowAnimation[] _growing = [];
    float _bounceForce, _bounceDuration;
    bool _isOverRune;

    public CellViewController()
    {
        _dataUpdates = new DelayedValues<uint>(SetData, IsOutdated);
        _hide = new DelayedCall(() => SetVisible(false));
        _show = new DelayedCall(() => SetVisible(true));
        _shake = new DelayedCall(() => _shaking.Play());
        _stopShake = new DelayedCall(() => _shaking.Kill());
        _bounce = new DelayedCall(() => _bouncing.Play(_bounceForce, _bounceDuration, Vibrato));
    }

    /// <summary>Parent for everything that marks this cell's obstacle.</summary>
    public Node UnderChipTransform => _canvas.Node;

    /// <param name="isExit">Whether pendants and fish leave the board below this cell.</param>
    /// <param name="isOverRune">Whether the level hides runes below its glass.</param>
    public void Init(Vector3 position, bool isExit, bool isOverRune)
    {
        Node.Place(position);
        _exit.Enabled = isExit;
        _isOverRune = isOverRune;
    }

    public void SetData(uint data)
    {
        _data.SetData(data);
        _under.SortingOrder = GLASS_SORTING_ORDER + (_data.glassCounter > 1 ? 1 : 0);
        _under.Show(_data.inHiddenField ? null : Find(_data.isHardGlass ? _hardGlass : _isOverRune ? _runeGlass : _glass, _data.glassCounter));
        _canvas.SortingOrder = _data.type == TYPE.FLOWER_BED ? FLOWER_BED_SORTING_ORDER : BLOCK_SORTING_ORDER;
        _canvas.Show(FindObstacle());
        ShowFlowers();
        _flare.SetMask(_data.type == TYPE.MONKEY ? _canvas.Sprite : null);
    }

    /// <summary>Shows another state after the delay. States appear in the order of the calls.</summary>
    public void Update(uint data, float delay)
    {
        if (delay <= 0)
        {
            SetData(data);
            return;
        }
        // A pot can be filled and emptied, so later updates are outdated.
        if (_data.type == TYPE.FLOWER_POT) _dataUpdates.DropLater(delay);
        _dataUpdates.Add(data, delay);
    }

    public void Hide(float delay) => _hide.Start(delay);
    public void Show(float delay) => _show.Start(delay);

    public void ShowShakeAnimation(float delay) => _shake.Start(delay);
    public void StopShakeAnimation(float delay) => _stopShake.Start(delay);

    public void ShowBounceAnimation(float delay, float force, float duration)
    {
        (_bounceForce, _bounceDuration) = (force, duration);
        _bounce.Start(delay);
    }

    public void ShowTapAnimation()
    {
        SoundManager.Play(TapSound);
        if (_data.type == TYPE.FLOWER_BED) _bouncing.Play(TapForce, TapDuration, Vibrato);
        else if (_data.type != TYPE.REGULAR) _shaking.Play();
    }

    // An empty pot makes no sound.
    AudioClipType TapSound => _data is { type: TYPE.FLOWER_POT, grade: 0 } ? AudioClipType.None : ObstacleKinds.Of(_data).Tap;

    protected override void OnCreate()
    {
        _shaking = new ShakeAnimation(_shaken);
        _bouncing = new HitBounceAnimation(_shaken);
        _growing = Array.ConvertAll(_flowers, static flower => new GrowAnimation(flower));
    }

    protected override void OnUpdate()
    {
        var clock = Engine.Current.Clock;
        _dataUpdates.Update(clock.Time);
        _hide.Update(clock.Time);
        _show.Update(clock.Time);
        _shake.Update(clock.Time);
        _stopShake.Update(clock.Time);
        _bounce.Update(clock.Time);
        if (_shaking.IsRunning) _shaking.Update(clock.Delta);
        if (_bouncing.IsRunning) _bouncing.Update(clock.Delta);
        foreach (var growing in _growing)
            if (growing.IsRunning) growing.Update(clock.Delta);
    }

    /// <summary>Whether the state is older than the current one. Obstacles only ever lose grades, but a pot gets new flowers.</summary>
    bool IsOutdated(uint data) =>
        _data.type != TYPE.FLOWER_POT && (GetGrade(data) > _data.grade || GetGlassCounter(data) > _data.glassCounter);

    void SetVisible(bool isVisible) => _canvas.Enabled = isVisible && _canvas.Sprite != null;

    Sprite? FindObstacle() => _data.type switch
    {
        // These have their own views.
        TYPE.WATER => null,
        TYPE.BOX when _data.color != 0 || _data.inHiddenField => null,
        _ when _data.Is2By2 => null,
        TYPE.FLOWER_POT when _data.grade == 0 && _data.additionalData != FullPot => _emptyPotPicture,
        _ => BaseController.SystemController.ResourceManager.FindSprite(ObstacleKinds.Of(_data).PictureAt((int)_data.grade)),
    };

    /// <summary>Shows one flower per hit, and lets the newest one grow.</summary>
    void ShowFlowers()
    {
        int count = _data.type != TYPE.FLOWER_POT ? 0
            : _data.additionalData == FullPot ? _flowers.Length
            : _data.grade == 0 ? 0 : _flowers.Length - (int)_data.grade;
        for (int i = 0; i < _flowers.Length; i++)
        {
            bool isNew = i == count - 1 && !_flowers[i].ActiveSelf;
            _flowers[i].ActiveSelf = i < count;
            if (isNew) _growing[i].Play();
        }
    }

    /// <summary>Returns the picture for this number of layers. The last one is also used for more.</summary>
    static Sprite? Find(Sprite[] pictures, uint layers) => layers == 0 ? null : pictures[Math.Min((int)layers, pictures.Length) - 1];
}
