using engine.scene;
using views.kit.bubbles;

namespace clans.chat;

/// <summary>The bubble with the stickers. Only a tap outside it closes it.</summary>
public class StickersTooltipComponent : BaseTooltipComponent
{
    [Bound] StickersTooltipTrigger _stickersTooltipTrigger;

    /// <summary>Keeps it open after the current tap.</summary>
    public void BlockClick() => _stickersTooltipTrigger.StartCountdown();

    protected override void OnUpdate()
    {
        if (!_stickersTooltipTrigger.BlockClick) base.OnUpdate();
    }
}
