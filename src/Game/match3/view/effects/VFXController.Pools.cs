using System.Text;
using engine;
using engine.animation.elements;
using engine.draw;
using engine.particles;
using engine.scene;
using match3.model;

namespace match3.view.effects;

/// <summary>The effects and icons that wait for their use.</summary>
partial class VFXController
{
    const string EffectsSpawnName = "match3EffectsSpawn.json";

    [Bound] Dictionary<VFX_TYPE, Node> _effects;
    [Bound] WorldSprite _iconSource;
    [Bound] GoalIconController _goalIconSource;
    [Bound] CoinFxController _coinFxSource;

    /// <summary>What flies to the panels, and therefore above them.</summary>
    [Bound] Node _flights;

    readonly Dictionary<VFX_TYPE, EffectPool<Node>> _pools = [];
    readonly Dictionary<VFX_TYPE, float> _durations = [];
    readonly Dictionary<VFX_TYPE, int> _spawned = [];
    readonly EffectPool<WorldSprite> _icons;
    readonly EffectPool<GoalIconController> _goalIconsPool;
    readonly EffectPool<CoinFxController> _coinIcons;
    string _levelName = "";

    public VFXController() => (_icons, _goalIconsPool, _coinIcons) = (new(CreateIcon), new(CreateGoalIcon), new(CreateCoinIcon));

    /// <summary>An effect ready to be placed; null when the level has none of that kind, or is over.</summary>
    public Node? GetFromPool(VFX_TYPE type, bool autoActivate)
    {
        if (_disposed || !_pools.TryGetValue(type, out var pool) || pool.Take() is not { } effect) return null;
        effect.ActiveSelf = autoActivate;
        return effect;
    }

    public void ReturnToPool(VFX_TYPE type, Node effect)
    {
        if (_disposed || !_pools.TryGetValue(type, out var pool) || !pool.GiveBack(effect)) return;
        effect.ActiveSelf = false;
        if (EffectKinds.IsBorrowed(type)) effect.SetParent(Node, keepWorldPlace: false);
    }

    /// <summary>Seconds for which the effect is seen.</summary>
    public float GetDuration(VFX_TYPE type)
    {
        if (EffectKinds.GetStaticDuration(type) is > 0 and var known) return known;
        if (_durations.TryGetValue(type, out var measured)) return measured;
        measured = _effects.TryGetValue(type, out var view) ? Measure(view) : 0;
        if (measured == 0) Log.Error($"There is no duration for {type}");
        return _durations[type] = measured;
    }

    /// <summary>Writes how many effects had to be made during play, because there were too few.</summary>
    public void logEffectSpawnDictionary()
    {
        var text = new StringBuilder($"Instantiate (level_{_levelName}):\n");
        foreach (var (type, count) in _spawned) text.Append($"{type} - ({count})\n");
        var file = Path.Combine(Engine.Current.Application.DataFolder, EffectsSpawnName);
        File.AppendAllText(file, text.ToString());
        Log.Info($"Saved match3 EffectsSpawn to '{file}' ({text})");
    }

    void Prepare(VFX_TYPE type)
    {
        if (!_pools.TryGetValue(type, out var pool))
            _pools.Add(type, pool = new EffectPool<Node>(() => _effects.TryGetValue(type, out var view) ? Create(type, view, Node) : null));
        Fill(pool, EffectKinds.GetInitCount(type, _isGold));
    }

    void Fill<T>(EffectPool<T> pool, int count) where T : class
    {
        pool.Wanted = count;
        _unfilled.Enqueue(pool);
    }

    Node Create(VFX_TYPE type, Node view, Node parent)
    {
        // What counts is how many were missing during play.
        if (_unfilled.Count == 0) _spawned[type] = _spawned.GetValueOrDefault(type) + 1;
        var effect = view.Clone(null);
        effect.ActiveSelf = false;
        effect.SetParent(parent, keepWorldPlace: false);
        return effect;
    }

    WorldSprite CreateIcon() => Create(VFX_TYPE.ICON, _iconSource.Node, Node).Require<WorldSprite>();
    GoalIconController CreateGoalIcon() => Create(VFX_TYPE.GOAL_ICON, _goalIconSource.Node, _flights).Require<GoalIconController>();
    CoinFxController CreateCoinIcon() => Create(VFX_TYPE.COIN_ICON, _coinFxSource.Node, _flights).Require<CoinFxController>();

    /// <summary>The end of the last animation or particle.</summary>
    static float Measure(Node view)
    {
        var clips = view.AllBelow<ClipPlayer>().Select(static player => player.Clip?.Length ?? 0);
        var particles = view.AllBelow<ParticleSystem>().Select(static system => system.Length);
        return clips.Concat(particles).DefaultIfEmpty().Max();
    }

    WorldSprite GetIconFromPool() => _icons.Take()!;
    GoalIconController GetGoalIconFromPool() => _goalIconsPool.Take()!;
    CoinFxController GetCoinIconFromPool() => _coinIcons.Take()!;

    void ReturnIconToPool(WorldSprite icon)
    {
        if (!_disposed && _icons.GiveBack(icon)) PutAside(icon.Node);
    }

    void ReturnGoalIconToPool(GoalIconController icon)
    {
        if (!_disposed && _goalIconsPool.GiveBack(icon)) PutAside(icon.Node);
    }

    void ReturnCoinIconToPool(CoinFxController coin)
    {
        if (!_disposed && _coinIcons.GiveBack(coin)) PutAside(coin.Node);
    }

    static void PutAside(Node icon)
    {
        icon.ActiveSelf = false;
        Engine.Current.Tweens.Kill(icon);
        icon.Scale = System.Numerics.Vector2.One;
        icon.Angle = 0;
    }
}
