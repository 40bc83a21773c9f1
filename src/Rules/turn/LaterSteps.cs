using match3.model;

namespace match3.rules.turn;

/// <summary>Requests from one step of a turn to later ones.</summary>
static class LaterSteps
{
    /// <summary>Prevents pieces from falling into the cell for the given delay.</summary>
    public static void BlockFall(this GameFieldLogicCore core, int index, float delay) => core.States.Fall.BlockFallUntil(index, core.Time + delay);

    /// <summary>Queues a large special that must not be activated at once.</summary>
    public static void DelayActivation(this GameFieldLogicCore core, int index, float delay) =>
        core.States.DelayedActivation.AddDelayed(index, core.Time + delay);

    /// <summary>Marks a colour that a MULTI is clearing, so that no other MULTI chooses it.</summary>
    public static void MultiColorActivationBegin(this GameFieldLogicCore core, int index, uint color, double time) =>
        core.States.DelayedActivation.MultiColorActivationBegin(index, color, time);

    public static void MultiColorActivationEnd(this GameFieldLogicCore core, int index)
    {
        core.States.DelayedActivation.MultiColorActivationEnd(index);
        core.Vibrate(Vibration.Short, 0);
    }

    public static void SetLastUmbrellaActivationInfo(this GameFieldLogicCore core, uint color, double time) =>
        core.States.DelayedActivation.SetLastUmbrellaActivationInfo(color, time);

    public static (uint color, double time) GetLastUmbrellaActivationInfo(this GameFieldLogicCore core) =>
        core.States.DelayedActivation.GetLastUmbrellaActivationInfo();

    public static bool CanContinueDelayedActivation(this GameFieldLogicCore core) => core.Loop.IsCalmButForActivations();
}
