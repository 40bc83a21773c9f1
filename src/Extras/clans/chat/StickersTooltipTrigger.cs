using engine;
using engine.input;
using engine.scene;

namespace clans.chat;

/// <summary>The background of the stickers' bubble. Keeps the bubble open when a tap misses a sticker.</summary>
public sealed class StickersTooltipTrigger : Component, IPointerDown, IPointerUp
{
    /// <summary>Seconds after a release during which the bubble stays open.</summary>
    [Bound] float _countdownDelay = 1;

    double _blockedUntil = double.NegativeInfinity;

    /// <summary>Whether a release must not close the bubble now.</summary>
    public bool BlockClick => Engine.Current.Clock.Time <= _blockedUntil;

    public void OnPointerDown(PointerEvent pointer) => _blockedUntil = double.PositiveInfinity;
    public void OnPointerUp(PointerEvent pointer) => StartCountdown();

    /// <summary>Keeps the bubble open for a moment.</summary>
    public void StartCountdown() => _blockedUntil = Engine.Current.Clock.Time + _countdownDelay;
}
