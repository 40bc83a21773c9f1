using System.Numerics;
using engine;
using engine.animation.elements;
using engine.draw;
using engine.particles;
using engine.scene;
using match3.model;

namespace match3.view.effects;

/// <summary>The effects and icons of a board, created while the level opens and then reused.</summary>
/// <param name="layer">Parent of the effects.</param>
/// <param name="flights">Parent of what flies to the panels, which is drawn above them.</param>
sealed class EffectPools(Node layer, Node flights, IReadOnlyDictionary<VFX_TYPE, Node> views, WorldSprite iconSource,
    GoalIconController goalIconSource, CoinFxController coinSource)
{
    const int IconsAtStart = 64;

    /// <summary>Effects created per frame. Filling the pools gradually lets the level open at once.</summary>
    const int SpawnPerFrame = 12;

    readonly Dictionary<VFX_TYPE, EffectPool<Node>> _effects = [];
    readonly Dictionary<VFX_TYPE, float> _durations = [];
    readonly Dictionary<VFX_TYPE, int> _spawned = [];
    readonly Queue<IEffectPool> _unfilled = [];
    EffectPool<WorldSprite>? _icons;
    EffectPool<GoalIconController>? _goalIcons;
    EffectPool<CoinFxController>? _coins;

    /// <summary>The frame and position from which an icon last started, and how many had started with it.</summary>
    (long Frame, Vector2 Place, int Companions) _departure;

    public EffectPool<WorldSprite> Icons => _icons ??= new(() => Create(VFX_TYPE.ICON, iconSource.Node, layer).Require<WorldSprite>());

    EffectPool<GoalIconController> GoalIcons =>
        _goalIcons ??= new(() => Create(VFX_TYPE.GOAL_ICON, goalIconSource.Node, flights).Require<GoalIconController>());

    public EffectPool<CoinFxController> Coins => _coins ??= new(() => Create(VFX_TYPE.COIN_ICON, coinSource.Node, flights).Require<CoinFxController>());

    /// <summary>Number of effects and icons in use.</summary>
    public int UsedCount => _effects.Values.Sum(static pool => pool.Used.Count) + Icons.Used.Count + GoalIcons.Used.Count + Coins.Used.Count;

    /// <summary>How many effects of each kind were created during play, because too few existed.</summary>
    public IReadOnlyDictionary<VFX_TYPE, int> Spawned => _spawned;

    public bool Has(VFX_TYPE type) => _effects.ContainsKey(type);

    public void Prepare(VFX_TYPE type, bool isGold)
    {
        if (!_effects.TryGetValue(type, out var pool))
            _effects.Add(type, pool = new EffectPool<Node>(() => views.TryGetValue(type, out var view) ? Create(type, view, layer) : null));
        Fill(pool, EffectKinds.GetInitCount(type, isGold));
    }

    public void PrepareIcons()
    {
        Fill(GoalIcons, IconsAtStart);
        Fill(Icons, IconsAtStart);
        Fill(Coins, IconsAtStart);
    }

    /// <summary>Creates some of the missing effects. Called in every frame.</summary>
    public void Grow()
    {
        for (int i = 0; i < SpawnPerFrame && _unfilled.Count > 0; i++)
            if (!_unfilled.Peek().Grow()) _unfilled.Dequeue();
    }

    /// <summary>Returns an effect, or null if the level has none of this kind.</summary>
    public Node? Take(VFX_TYPE type) => _effects.TryGetValue(type, out var pool) ? pool.Take() : null;

    /// <summary>Returns an icon at a position on the board, in front of those that are taken after it.</summary>
    public GoalIconController TakeGoalIcon(Sprite? sprite, Vector2 position)
    {
        var icon = GoalIcons.Take()!;
        icon.SetSprite(sprite, sprite);
        icon.SetSortingOrder(SORTING_SUB_LAYER.Goal + GoalIcons.IdleCount);
        icon.Node.LocalPosition = position;
        icon.Node.ActiveSelf = true;
        var frame = Engine.Current.Clock.Frame;
        var leavesTogether = (frame, position) == (_departure.Frame, _departure.Place);
        _departure = (frame, position, leavesTogether ? _departure.Companions + 1 : 0);
        icon.Companions = _departure.Companions;
        return icon;
    }

    public void GiveBack(VFX_TYPE type, Node effect)
    {
        if (!_effects.TryGetValue(type, out var pool) || !pool.GiveBack(effect)) return;
        effect.ActiveSelf = false;
        if (EffectKinds.IsBorrowed(type)) effect.SetParent(layer, keepWorldPlace: false);
    }

    public void GiveBack(WorldSprite icon)
    {
        if (Icons.GiveBack(icon)) PutAside(icon.Node);
    }

    public void GiveBack(GoalIconController icon)
    {
        if (!GoalIcons.GiveBack(icon)) return;
        PutAside(icon.Node);
        icon.Reset();
    }

    public void GiveBack(CoinFxController coin)
    {
        if (Coins.GiveBack(coin)) PutAside(coin.Node);
    }

    /// <summary>Ends all visible effects.</summary>
    public void GiveBackAll()
    {
        foreach (var (type, pool) in _effects)
            foreach (var effect in pool.Used.ToArray()) GiveBack(type, effect);
        foreach (var icon in Icons.Used.ToArray()) GiveBack(icon);
        foreach (var icon in GoalIcons.Used.ToArray()) GiveBack(icon);
        foreach (var coin in Coins.Used.ToArray()) GiveBack(coin);
    }

    /// <summary>Stops creating effects in advance.</summary>
    public void Stop() => _unfilled.Clear();

    /// <summary>Forgets objects that were removed from the layer.</summary>
    public void Clear()
    {
        _effects.Clear();
        Icons.Clear();
        GoalIcons.Clear();
        Coins.Clear();
    }

    /// <summary>Returns the seconds for which the effect is visible.</summary>
    public float GetDuration(VFX_TYPE type)
    {
        if (EffectKinds.GetStaticDuration(type) is > 0 and var known) return known;
        if (_durations.TryGetValue(type, out var measured)) return measured;
        measured = views.TryGetValue(type, out var view) ? Measure(view) : 0;
        if (measured == 0) Log.Error($"There is no duration for {type}");
        return _durations[type] = measured;
    }

    void Fill<T>(EffectPool<T> pool, int count) where T : class
    {
        pool.Wanted = count;
        _unfilled.Enqueue(pool);
    }

    Node Create(VFX_TYPE type, Node view, Node parent)
    {
        // Only count effects that were missing during play.
        if (_unfilled.Count == 0) _spawned[type] = _spawned.GetValueOrDefault(type) + 1;
        var effect = view.Clone(null);
        effect.ActiveSelf = false;
        effect.SetParent(parent, keepWorldPlace: false);
        return effect;
    }

    /// <summary>Returns the end of the last animation or particle.</summary>
    static float Measure(Node view)
    {
        var clips = view.AllBelow<ClipPlayer>().Select(static player => player.Clip?.Length ?? 0);
        var particles = view.AllBelow<ParticleSystem>().Select(static system => system.Length);
        return clips.Concat(particles).DefaultIfEmpty().Max();
    }

    static void PutAside(Node icon)
    {
        icon.ActiveSelf = false;
        Engine.Current.Tweens.Kill(icon);
        icon.Scale = Vector2.One;
        icon.Angle = 0;
    }
}
