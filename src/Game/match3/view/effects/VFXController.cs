using engine;
using engine.scene;
using engine.tasks;
using match3.model;
using views;

namespace match3.view.effects;

/// <summary>
/// The effects of the board: everything short-lived that is seen on it. Effects are made ready with the level and used
/// again and again. The routines of the other parts of this class show them; each may be built on any thread and is
/// started on the main thread.
/// </summary>
public sealed partial class VFXController : BaseViewerController, IFieldEffects
{
    const int IconsAtStart = 64;

    /// <summary>The pools are filled while the level comes into view, so that it opens at once.</summary>
    const int EffectsSpawnPerFrame = 12;

    const int EffectsDestroyPerFrameLimit = 40;

    readonly List<BaseAnimator> _animators = [];
    readonly Queue<IEffectPool> _unfilled = [];
    Match3Levels.PropellerSettings _propellerSettings = new();
    bool _isGold;

    // Set while no level is shown: routines on their way end at their next step.
    bool _disposed = true;

    /// <summary>Effects and icons that are now in use.</summary>
    public int ActiveCount => _pools.Values.Sum(static pool => pool.Used.Count) + _icons.Used.Count + _goalIconsPool.Used.Count + _coinIcons.Used.Count;

    /// <summary>MULTIs that go off from now on are golden ones.</summary>
    public void SetGold(bool isGold) => _isGold = isGold;

    /// <summary>Begins to make the effects ready that the level may need.</summary>
    public void Init(LevelData level, bool isGold)
    {
        _disposed = false;
        _isGold = isGold;
        _levelName = level.levelName;
        _propellerSettings = SystemController.SystemModel.Match3Levels.Propeller;
        foreach (var mechanic in LevelEffects.CollectMechanics(level))
            foreach (var type in EffectKinds.Of(mechanic))
                if (!_pools.ContainsKey(type)) Prepare(type);
        Fill(_goalIconsPool, IconsAtStart);
        Fill(_icons, IconsAtStart);
        Fill(_coinIcons, IconsAtStart);
    }

    /// <summary>Begins another attempt at the same level.</summary>
    public void Activate(bool isGold)
    {
        _disposed = false;
        _isGold = isGold;
        if (isGold) return;
        Prepare(VFX_TYPE.MULTI);
        Prepare(VFX_TYPE.MULTI_MULTI);
    }

    /// <summary>Ends all that is shown, before another attempt.</summary>
    public void MoveAllToPool()
    {
        if (_disposed) return;
        foreach (var (type, pool) in _pools)
            foreach (var effect in pool.Used.ToArray()) ReturnToPool(type, effect);
        foreach (var icon in _icons.Used.ToArray()) ReturnIconToPool(icon);
        foreach (var icon in _goalIconsPool.Used.ToArray()) ReturnGoalIconToPool(icon);
        foreach (var icon in _coinIcons.Used.ToArray()) ReturnCoinIconToPool(icon);
        _animators.Clear();
        _multies.Clear();
        _propellers.Clear();
        _chestHints.Clear();
        _disposed = true;
    }

    public override Task Hide() => Task.CompletedTask;

    /// <summary>Removes everything, a few effects a frame, so that none of the frames lasts long.</summary>
    public async Task Dispose()
    {
        _disposed = true;
        _unfilled.Clear();
        _animators.Clear();
        _propellers.Clear();
        var count = 0;
        foreach (var effect in Node.Children.ToArray())
        {
            effect.Destroy();
            if (++count % EffectsDestroyPerFrameLimit == 0) await Wait.NextFrame();
        }
        _pools.Clear();
        _icons.Clear();
        _goalIconsPool.Clear();
        _coinIcons.Clear();
    }

    protected override void OnUpdate()
    {
        foreach (var animator in _animators) animator.Update(Engine.Current.Clock.Delta);
        _animators.RemoveAll(static animator => animator.IsComplete);
        TakeBackPropellers();
        for (int i = 0; i < EffectsSpawnPerFrame && _unfilled.Count > 0; i++)
            if (!_unfilled.Peek().Grow()) _unfilled.Dequeue();
    }
}
