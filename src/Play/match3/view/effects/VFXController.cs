using System.Collections;
using System.Numerics;
using System.Text;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using match3.model;
using views;

namespace match3.view.effects;

/// <summary>
/// The effects layer of the board: everything short-lived that is seen on it. The layer makes effects ready with the
/// level, lends them out again and again, and moves what flies; its parts show them.
/// </summary>
public sealed class VFXController : BaseViewerController, IFieldEffects
{
    const int EffectsDestroyPerFrameLimit = 40;
    const string EffectsSpawnName = "match3EffectsSpawn.json";

    readonly List<BaseAnimator> _animators = [];

    [Bound] Dictionary<VFX_TYPE, Node> _effects;
    [Bound] WorldSprite _iconSource;
    [Bound] GoalIconController _goalIconSource;
    [Bound] CoinFxController _coinFxSource;

    /// <summary>What flies to the panels, and therefore above them.</summary>
    [Bound] Node _flights;

    /// <summary>Boosters and what is thrown start and land softly; coins fly slowly at first.</summary>
    [Bound] Curve _outInQuadCurve, _coinCurve;

    EffectPools? _pools;
    EffectIcons? _icons;
    string _levelName = "";

    public VFXController()
    {
        Cells = new CellEffects(this);
        Merges = new MergeEffects(this);
        Multis = new MultisAtWork(this);
        Goals = new GoalFlights(this);
        Flights = new BoardFlights(this);
        Boosters = new BoosterFlights(this);
        Hints = new BoardHints(this);
        Rockets = new FlyingRockets(this);
    }

    public CellEffects Cells { get; }
    public MergeEffects Merges { get; }
    public MultisAtWork Multis { get; }
    public GoalFlights Goals { get; }
    public BoardFlights Flights { get; }
    public BoosterFlights Boosters { get; }
    public BoardHints Hints { get; }
    public FlyingRockets Rockets { get; }

    public EffectIcons Icons => _icons ??= Node.Require<EffectIcons>();

    /// <summary>Effects and icons that are now in use.</summary>
    public int ActiveCount => Pools.UsedCount;

    /// <summary>No level is shown: routines on their way end at their next step.</summary>
    public bool IsOver { get; private set; } = true;

    /// <summary>MULTIs that go off from now on are golden ones.</summary>
    public bool IsGold { get; private set; }

    internal Curve OutInQuadCurve => _outInQuadCurve;
    internal Curve CoinCurve => _coinCurve;
    internal EffectPools Pools => _pools ??= new EffectPools(Node, _flights, _effects, _iconSource, _goalIconSource, _coinFxSource);

    public void SetGold(bool isGold) => IsGold = isGold;

    /// <summary>Begins to make the effects ready that the level may need.</summary>
    public void Init(LevelData level, bool isGold)
    {
        IsOver = false;
        IsGold = isGold;
        _levelName = level.levelName;
        Rockets.Settings = SystemController.SystemModel.Match3Levels.Propeller;
        foreach (var type in LevelEffects.Collect(level))
            if (!Pools.Has(type)) Pools.Prepare(type, isGold);
        Pools.PrepareIcons();
    }

    /// <summary>Begins another attempt at the same level.</summary>
    public void Activate(bool isGold)
    {
        IsOver = false;
        IsGold = isGold;
        if (isGold) return;
        Pools.Prepare(VFX_TYPE.MULTI, isGold);
        Pools.Prepare(VFX_TYPE.MULTI_MULTI, isGold);
    }

    /// <summary>Ends all that is shown, before another attempt.</summary>
    public void MoveAllToPool()
    {
        if (IsOver) return;
        Pools.GiveBackAll();
        _animators.Clear();
        Multis.Clear();
        Rockets.Clear();
        Hints.Clear();
        IsOver = true;
    }

    public override Task Hide() => Task.CompletedTask;

    /// <summary>Removes everything, a few effects a frame, so that none of the frames lasts long.</summary>
    public async Task Dispose()
    {
        IsOver = true;
        Pools.Stop();
        _animators.Clear();
        Rockets.Clear();
        var count = 0;
        foreach (var effect in Node.Children.ToArray())
        {
            effect.Destroy();
            if (++count % EffectsDestroyPerFrameLimit == 0) await Wait.NextFrame();
        }
        Pools.Clear();
    }

    /// <summary>An effect ready to be placed; null when the level has none of that kind, or is over.</summary>
    public Node? GetFromPool(VFX_TYPE type, bool autoActivate)
    {
        if (IsOver || Pools.Take(type) is not { } effect) return null;
        effect.ActiveSelf = autoActivate;
        return effect;
    }

    public void ReturnToPool(VFX_TYPE type, Node effect)
    {
        if (!IsOver) Pools.GiveBack(type, effect);
    }

    /// <summary>Seconds for which the effect is seen.</summary>
    public float GetDuration(VFX_TYPE type) => Pools.GetDuration(type);

    /// <summary>Writes how many effects had to be made during play, because there were too few.</summary>
    public void logEffectSpawnDictionary()
    {
        var text = new StringBuilder($"Instantiate (level_{_levelName}):\n");
        foreach (var (type, count) in Pools.Spawned) text.Append($"{type} - ({count})\n");
        var file = Path.Combine(Engine.Current.Application.DataFolder, EffectsSpawnName);
        File.AppendAllText(file, text.ToString());
        Log.Info($"Saved match3 EffectsSpawn to '{file}' ({text})");
    }

    IEnumerator IFieldEffects.ShowSfFrame(List<int> indices, float delay) => Hints.ShowSfFrame(indices, delay);

    void IFieldEffects.HideSfFrame() => Hints.HideSfFrame();

    IEnumerator IFieldEffects.ShowChestHint(CellViewController targetCell, float delay) => Hints.ShowChestHint(targetCell, delay);

    IEnumerator IFieldEffects.HideChestHint(float delay) => Hints.HideChestHint(delay);

    IEnumerator IFieldEffects.ShowMultiPreSFVFX(Vector3 position, GameFieldChipData.TYPE type, uint orientation, float delay, float duration) =>
        Multis.ShowMultiPreSFVFX(position, type, orientation, delay, duration);

    IEnumerator IFieldEffects.ShowMinibarCupVFX(Vector2 position, uint color, float delay, bool playDestroySound) =>
        Cells.ShowMinibarCupVFX(position, color, delay, playDestroySound);

    internal bool HasView(VFX_TYPE type) => _effects.ContainsKey(type);

    /// <summary>Moves something from frame to frame until it has arrived.</summary>
    internal void Animate(BaseAnimator animator) => _animators.Add(animator);

    protected override void OnUpdate()
    {
        foreach (var animator in _animators) animator.Update(Engine.Current.Clock.Delta);
        _animators.RemoveAll(static animator => animator.IsComplete);
        Rockets.TakeBackLanded();
        Pools.Grow();
    }
}
