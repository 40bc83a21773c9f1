using System.Numerics;
using engine.scene;
using model.config;
using sound;

namespace match3.view;

/// <summary>A box of nine sweets. The first hit removes its lid, each further one a sweet.</summary>
public sealed class CakeViewController : ObstacleViewController<int>
{
    /// <summary>Seconds that the box remains after its last sweet.</summary>
    public const float RemoveDelay = 1.2f;

    /// <summary>In reverse order of their removal.</summary>
    [Bound] Node[] _cakes;

    [Bound] Node _lid;

    Action<Vector2, int>? _updateCallback;
    int _index, _hp;

    /// <param name="updateCallback">Called for every sweet that is taken, with its position and the cell of the box.</param>
    public void Init(int hp, Vector3 position, int index, Action<Vector2, int> updateCallback)
    {
        (_index, _updateCallback) = (index, updateCallback);
        SetPosition(position);
        SetData(hp);
    }

    public void Update(int hp, float delay) => ShowLater(hp, delay);

    public override void ShowTapAnimation() => PlayWithLid(_hp > _cakes.Length, "tap");

    protected override void Show(int hp)
    {
        if (hp < _cakes.Length) _updateCallback?.Invoke(Node.LocalPosition + Node.ToLocal(_cakes[hp].Position), _index);
        SetData(hp);
        var opens = hp == _cakes.Length;
        // Keep the lid visible while it flies off.
        PlayWithLid(opens, hp == 0 ? "destroy" : opens ? "open" : "hit");
        SoundManager.Play(
            hp == 0 ? AudioClipType.BoxOfCandiesDestruction : opens ? AudioClipType.BoxOfCandiesOpen : AudioClipType.BoxOfCandiesDamage);
    }

    /// <summary>Sets whether the lid is visible, because every animation starts with the lid in its place, even for an open box.</summary>
    void PlayWithLid(bool shown, string animation)
    {
        Play(animation);
        _lid.ActiveSelf = shown;
    }

    void SetData(int hp)
    {
        _hp = hp;
        _lid.ActiveSelf = hp > _cakes.Length;
        for (int i = 0; i < _cakes.Length; i++) _cakes[i].ActiveSelf = i < hp;
    }
}
