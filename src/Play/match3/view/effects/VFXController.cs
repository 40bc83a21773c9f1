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
/// The effects layer of the board, with everything short-lived. It creates effects with the level, reuses them, and moves flying objects. Its parts
/// show the effects.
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

    /// <summary>Parent of what flies to the panels, which is drawn above them.</summary>
    [Bound] Node _flights;

    /// <summary>Boosters and thrown objects start and land softly; coins start slowly.</summary>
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

    /// <summary>Number of effects and icons in use.</summary>
    public int ActiveCount => Pools.UsedCount;

    /// <summary>Whether no level is shown. Running routines end at their next step.</summary>
    public bool IsOver { get; private set; } = true;

    /// <summary>Whether MULTIs that are activated from now on are golden.</summary>
    public bool IsGold { get; private set; }

    internal Curve OutInQuadCurve => _outInQuadCurve;
    internal Curve CoinCurve => _coinCurve;
    internal EffectPools Pools => _pools ??= new EffectPools(Node, _flights, _effects, _iconSource, _goalIconSource, _coinFxSource);

    public void SetGold(bool isGold) => IsGold = isGold;

    /// <summary>Starts to create the effects that the level may need.</summary>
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

    /// <summary>Starts another attempt at the same level.</summary>
    public void Activate(bool isGold)
    {
        IsOver = false;
        IsGold = isGold;
        if (isGold) return;
        Pools.Prepare(VFX_TYPE.MULTI, isGold);
        Pools.Prepare(VFX_TYPE.MULTI_MULTI, isGold);
    }

    /// <summary>Ends all visible effects, before another attempt.</summary>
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

    /// <summary>Removes everything over several frames, to keep each of them short.</summary>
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

    /// <summary>Returns an effect, or null if the level is over or has none of this kind.</summary>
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

    /// <summary>Returns the seconds for which the effect is visible.</summary>
    public float GetDuration(VFX_TYPE type) => Pools.GetDuration(type);

    /// <summary>Logs how many effects were created during play, because too few existed.</summary>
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

    /// <summary>Moves something in every frame until it arrives.</summary>
    internal void Animate(BaseAnimator animator) => _animators.Add(animator);

    protected override void OnUpdate()
    {
        foreach (var animator in _animators) animator.Update(Engine.Current.Clock.Delta);
        _animators.RemoveAll(static animator => animator.IsComplete);
        Rockets.TakeBackLanded();
        Pools.Grow();
    }
}
