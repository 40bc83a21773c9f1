using System.Text;
using engine;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view.effects;

/// <summary>Where the layer takes its effects from.</summary>
partial class VFXController
{
    const string EffectsSpawnName = "match3EffectsSpawn.json";

    [Bound] Dictionary<VFX_TYPE, Node> _effects;
    [Bound] WorldSprite _iconSource;
    [Bound] GoalIconController _goalIconSource;
    [Bound] CoinFxController _coinFxSource;

    /// <summary>What flies to the panels, and therefore above them.</summary>
    [Bound] Node _flights;

    EffectPools? _pools;
    string _levelName = "";

    EffectPools Pools => _pools ??= new EffectPools(Node, _flights, _effects, _iconSource, _goalIconSource, _coinFxSource);

    /// <summary>An effect ready to be placed; null when the level has none of that kind, or is over.</summary>
    public Node? GetFromPool(VFX_TYPE type, bool autoActivate)
    {
        if (_disposed || Pools.Take(type) is not { } effect) return null;
        effect.ActiveSelf = autoActivate;
        return effect;
    }

    public void ReturnToPool(VFX_TYPE type, Node effect)
    {
        if (!_disposed) Pools.GiveBack(type, effect);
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

    void ReturnIconToPool(WorldSprite icon)
    {
        if (!_disposed) Pools.GiveBack(icon);
    }

    void ReturnGoalIconToPool(GoalIconController icon)
    {
        if (!_disposed) Pools.GiveBack(icon);
    }

    void ReturnCoinIconToPool(CoinFxController coin)
    {
        if (!_disposed) Pools.GiveBack(coin);
    }
}
