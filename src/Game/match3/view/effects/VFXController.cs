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
    const int EffectsDestroyPerFrameLimit = 40;

    readonly List<BaseAnimator> _animators = [];
    bool _isGold;

    // Set while no level is shown: routines on their way end at their next step.
    bool _disposed = true;

    public VFXController() => _rockets = new FlyingRockets(this);

    /// <summary>Effects and icons that are now in use.</summary>
    public int ActiveCount => Pools.UsedCount;

    /// <summary>MULTIs that go off from now on are golden ones.</summary>
    public void SetGold(bool isGold) => _isGold = isGold;

    /// <summary>Begins to make the effects ready that the level may need.</summary>
    public void Init(LevelData level, bool isGold)
    {
        _disposed = false;
        _isGold = isGold;
        _levelName = level.levelName;
        _rockets.Settings = SystemController.SystemModel.Match3Levels.Propeller;
        foreach (var mechanic in LevelEffects.CollectMechanics(level))
            foreach (var type in EffectKinds.Of(mechanic))
                if (!Pools.Has(type)) Pools.Prepare(type, isGold);
        Pools.PrepareIcons();
    }

    /// <summary>Begins another attempt at the same level.</summary>
    public void Activate(bool isGold)
    {
        _disposed = false;
        _isGold = isGold;
        if (isGold) return;
        Pools.Prepare(VFX_TYPE.MULTI, isGold);
        Pools.Prepare(VFX_TYPE.MULTI_MULTI, isGold);
    }

    /// <summary>Ends all that is shown, before another attempt.</summary>
    public void MoveAllToPool()
    {
        if (_disposed) return;
        Pools.GiveBackAll();
        _animators.Clear();
        _multies.Clear();
        _rockets.Clear();
        _chestHints.Clear();
        _disposed = true;
    }

    public override Task Hide() => Task.CompletedTask;

    /// <summary>Removes everything, a few effects a frame, so that none of the frames lasts long.</summary>
    public async Task Dispose()
    {
        _disposed = true;
        Pools.Stop();
        _animators.Clear();
        _rockets.Clear();
        var count = 0;
        foreach (var effect in Node.Children.ToArray())
        {
            effect.Destroy();
            if (++count % EffectsDestroyPerFrameLimit == 0) await Wait.NextFrame();
        }
        Pools.Clear();
    }

    protected override void OnUpdate()
    {
        foreach (var animator in _animators) animator.Update(Engine.Current.Clock.Delta);
        _animators.RemoveAll(static animator => animator.IsComplete);
        _rockets.TakeBackLanded();
        Pools.Grow();
    }
}
