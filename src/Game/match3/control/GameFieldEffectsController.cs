using System.Collections;
using core;
using match3.model;
using match3.rules;
using match3.view;
using match3.view.effects;

namespace match3.control;

/// <summary>
/// All that is seen, heard and felt of what the rules do. They call from the thread of the board; everything follows on the main thread, in
/// the order of the calls, delays counted from there.
/// </summary>
public sealed partial class GameFieldEffectsController(GameFieldLogicController game) : IGameFieldEffects
{
    static bool DebugMode => TestSwitches.Current.DebugMode;
    static bool DisableSound => TestSwitches.Current.DisableSound;
    static bool DisableVfx => TestSwitches.Current.DisableVfx;

    GameFieldLogicCore Core => game.LogicCore;
    IGameFieldScreen? Screen => game.Screen;
    IGameFieldView? View => game.View;
    VFXController? VfxController => game.VfxController;

    public void UserMove(bool swap) => game.UserMove(swap);

    public void UpdateFieldValue(float valuePercentLeft, bool runtimeActive, int adjustment, int preset) =>
        game.UpdateFieldValue(valuePercentLeft, runtimeActive, adjustment, preset);

    /// <summary>The attempt is over, and with it what sounds and trembles until it is stopped.</summary>
    public void Stop()
    {
        StopCycledVibration(0);
        ForgetMultis();
        ForgetSafeTexts();
        _chipHighlightIndex = -1;
    }

    void ExecuteInUpdate(Action action, float delay = 0) => game.ExecuteInUpdate(action, delay);
    void ExecuteCoroutine(IEnumerator? routine) => game.ExecuteCoroutine(routine);
}
