using System.Numerics;
using core;
using engine.input;
using engine.scene;
using engine.tweens;
using views;

namespace events.battleroyal;

/// <summary>Shows who is still in the battle. When all are visible, a tap continues.</summary>
public abstract class BattleRoyalFacesWindow : BaseUIController, IPointerClick
{
    [Bound] BattleRoyalFaces _faces;
    [Bound] Node _tapToContinue;
    bool _isReady;

    protected static BattleRoyalEventController? Battle => Features.Find<BattleRoyalEventController>();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_isReady) return;
        _isReady = false;
        GoOn();
    }

    protected override void PrepareLinks() => _tapToContinue.Scale = Vector2.Zero;

    protected abstract void GoOn();

    /// <returns>Seconds at which the last one is visible.</returns>
    protected double ShowFaces(Sequence sequence, double start) => _faces.Show(Battle?.Survivors ?? [], sequence, start);

    /// <summary>Shows that a tap continues.</summary>
    protected void OfferTap(Sequence sequence, double start, float duration)
    {
        sequence.Insert(start, _tapToContinue.TweenScale(1, duration).WithEase(Ease.OutBack));
        sequence.InsertCall(start + duration, () => _isReady = true);
    }
}
