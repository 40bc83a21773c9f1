using match3.model;

namespace match3.rules.states;

/// <summary>Magic time at the end of a won level: activates all specials on the board, one after another.</summary>
public sealed class MagicTimeState(GameFieldLogicCore controller) : BaseState(controller, global: false)
{
    const float MtActivationInterval = 0.1f;

    public override string Name => "MT";

    protected override void RunState()
    {
        var delay = 0f;
        foreach (var index in controller.GetActiveAbles())
        {
            var chip = controller.Chips[index]!;
            chip.activableStatus = GameFieldChipData.ACTIVABLE_STATUS.TRIGGERED;
            results!.triggeredSpecChips.Add((index, delay));
            controller.Effects?.Goals.ShowMtRewardVFX(index, chip.type, delay);
            delay += MtActivationInterval;
        }
    }
}
