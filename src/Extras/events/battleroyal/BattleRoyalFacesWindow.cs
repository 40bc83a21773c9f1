using System.Numerics;
using core;
using engine.input;
using engine.scene;
using engine.tweens;
using views;

namespace events.battleroyal;

/// <summary>Shows who is still in the battle, and goes on with a tap once all of them have been seen.</summary>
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

    /// <returns>When the last one is there.</returns>
    protected double ShowFaces(Sequence sequence, double start) => _faces.Show(Battle?.Survivors ?? [], sequence, start);

    /// <summary>The player is told that he may go on.</summary>
    protected void OfferTap(Sequence sequence, double start, float duration)
    {
        sequence.Insert(start, _tapToContinue.TweenScale(1, duration).WithEase(Ease.OutBack));
        sequence.InsertCall(start + duration, () => _isReady = true);
    }
}
