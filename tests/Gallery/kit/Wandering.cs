/*
 * Animates a set of bound parts in two ways. OnUpdate derives one sine wave from the engine clock
 * and feeds it to position, dissolve and highlight, while Show flips the other parts between two
 * states by whether the round is even. The single parts may be null and are checked before use.
 */
using System.Numerics;
using engine;
using engine.scene;
using events.moneybox;
using spares.effects;
using spares.windows;
using tutorial;
using views.kit.effects;

namespace gallery.kit;

/// <summary>Moves a target that other elements react to.</summary>
sealed class Wandering : Repeater
{
    [Bound] Node? _moved;
    [Bound] ObjectFollower? _follower;
    [Bound] PointLine? _line;
    [Bound] UIDissolve? _dissolved;
    [Bound] HighlightedUiElement? _lit;
    [Bound] MoneyBoxCoin? _stage;
    [Bound] SplitScreenItem[] _strips = [];
    [Bound] engine.draw.Sprite? _picture;
    [Bound] StrikethroughText? _price;
    [Bound] Vector2 _reach = new(110, 0);

    protected override void OnUpdate()
    {
        float wave = MathF.Sin((float)Engine.Current.Clock.Time * 1.6f);
        if (_moved != null) _moved.LocalPosition = _reach * wave;
        // Maps the wave from -1..1 to 0..1; the highlight below drops the negative half instead.
        if (_dissolved != null) _dissolved.Value = (wave + 1) / 2;
        if (_lit != null) _lit.Highlight = Math.Max(0, wave) * 0.8f;
    }

    protected override void Show(int round)
    {
        if (_moved != null) _follower?.SetFollowObj(_moved);
        _line?.Move(Node.ToWorld(new Vector2(120, round % 2 == 0 ? 60 : -20)), 0.8f);
        _stage?.SetStageCompleted(round % 2 == 1);
        _price?.SetText(round % 2 == 0 ? "1 250" : "90");
        // Three strips get position offsets 20, 0, -20, start offsets -90, 90, -90 and delays 0,
        // 0.2, 0.4.
        for (int i = 0; i < _strips.Length; i++) _strips[i].Init(_picture, posOffset: (i - 1) * -20, startOffset: i % 2 == 0 ? -90 : 90, showDelay: i * 0.2f);
    }
}
