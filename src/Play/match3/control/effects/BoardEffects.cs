/*
 * Turns calls from the rules into deferred work for the main thread. Each helper wraps a view,
 * sound or vibration call in a lambda for ExecuteInUpdate, or passes a coroutine to
 * ExecuteCoroutine, and subclasses build their effects from these helpers. The lambdas look up
 * View, Screen and Vibrator only when they run, so work whose target has gone by then is dropped.
 * TestSwitches can suppress sounds and effects before anything is queued.
 */
using System.Collections;
using System.Numerics;
using core;
using match3.model;
using match3.rules;
using match3.view;
using match3.view.effects;
using model.config;
using sound;
using static match3.model.GameFieldChipData;

namespace match3.control.effects;

/// <summary>
/// The base class of everything that shows what the rules do. The rules call it from their own thread. Views and sounds follow on the main thread in
/// the order of the calls, and delays count from there.
/// </summary>
public abstract class BoardEffects(GameFieldLogicController game)
{
    /// <summary>
    /// Method bodies mean this field when they say game; only the initializer reads the constructor
    /// parameter.
    /// </summary>
    protected readonly GameFieldLogicController game = game;

    /// <summary>Seconds by which vibration follows the visible hit.</summary>
    const float VibrationLag = 0.1f;

    /// <summary>
    /// The switches are read again at each use, so a change affects the next call.
    /// </summary>
    protected static bool DebugMode => TestSwitches.Current.DebugMode;
    protected static bool DisableSound => TestSwitches.Current.DisableSound;
    protected static bool DisableVfx => TestSwitches.Current.DisableVfx;

    protected GameFieldLogicCore Core => game.LogicCore;
    protected IGameFieldScreen? Screen => game.Screen;
    protected IGameFieldView? View => game.View;
    protected VFXController? VfxController => game.VfxController;

    /// <summary>
    /// The delay goes to the view and not to ExecuteInUpdate, so the view learns of the change
    /// early and times it itself.
    /// </summary>
    public void UpdateCell(int index, uint data, float delay) => ExecuteInUpdate(() => View?.UpdateCell(index, data, delay));

    /// <summary>
    /// The view's method takes no delay here, so ExecuteInUpdate has to hold the call back.
    /// </summary>
    public void SetChipCoverStatus(int index, bool isCovered, float delay) =>
        ExecuteInUpdate(() => View?.SetChipCoverStatus(index, isCovered), delay);

    public void Vibrate(Vibration type, float delay)
    {
        // CanVibrate is tested when the rules call, and null again when the lambda runs. A delay
        // of 0.2 vibrates at 0.3 seconds.
        if (game.Vibrator is { CanVibrate: true }) ExecuteInUpdate(() => game.Vibrator?.VibrateEffect(), delay + VibrationLag);
    }

    protected void ExecuteInUpdate(Action action, float delay = 0) => game.ExecuteInUpdate(action, delay);

    /// <summary>
    /// The routine is null when a caller's VfxController?. chain finds no controller.
    /// </summary>
    protected void ExecuteCoroutine(IEnumerator? routine) => game.ExecuteCoroutine(routine);

    protected void PlaySound(AudioClipType audioClipType, float delay)
    {
        // None stands for a piece or event without a sound, and nothing is queued for it.
        if (DisableSound || audioClipType == AudioClipType.None) return;
        ExecuteInUpdate(() => SoundManager.Play(audioClipType), delay);
    }

    /// <param name="stopId">Identifies the sound for stopping it.</param>
    protected void StartSoundLoop(AudioClipType audioClipType, float delay, int stopId)
    {
        if (DisableSound) return;
        ExecuteInUpdate(() => game.Effects.Loops.Start(audioClipType, stopId), delay);
    }

    protected void StopSoundLoop(AudioClipType audioClipType, float delay, int stopId)
    {
        if (DisableSound) return;
        // Type and stopId must equal those given to StartSoundLoop, since both calls go to the
        // same Loops object.
        ExecuteInUpdate(() => game.Effects.Loops.Stop(audioClipType, stopId), delay);
    }

    /// <summary>Starts a vibration that continues until stopped.</summary>
    protected void StartCycledVibration(float delay)
    {
        if (game.Vibrator is { CanVibrate: true }) ExecuteInUpdate(() => game.Vibrator?.StartCycleVibration(), delay);
    }

    /// <summary>
    /// Does not ask for CanVibrate, so a running vibration is still stopped if that has become
    /// false since the start.
    /// </summary>
    protected void StopCycledVibration(float delay) => ExecuteInUpdate(() => game.Vibrator?.StopCycleVibration(), delay);

    /// <summary>Shows an effect on a cell.</summary>
    protected void ShowVFX(int index, VFX_TYPE type, float delay, uint orientation = 0, float customDuration = 0)
    {
        // The remains of a box are drawn behind the row below, like the box itself.
        var isBox = type is VFX_TYPE.WALL_1 or VFX_TYPE.WALL_2 or VFX_TYPE.WALL_3 or VFX_TYPE.WALL_4 or VFX_TYPE.WALL_5;
        ShowVFX(GameFieldGeometricUtil.IndexToPosition(index, isBox, false), type, delay, orientation, customDuration);
    }

    protected void ShowVFX(Vector3 position, VFX_TYPE type, float delay, uint orientation = 0, float customDuration = 0)
    {
        // && binds before ||, so DisableVfx alone hides nothing: the type must also be in
        // DisabledVfxTypes.
        if (type == VFX_TYPE.NONE || DisableVfx && TestSwitches.Current.DisabledVfxTypes.Contains(type)) return;
        // A negative delay means the moment has passed, so the effect starts at once.
        delay = Math.Max(delay, 0);
        ExecuteCoroutine(VfxController?.Cells.ShowSimpleVFX(position, type, SPEC_LOGIC.NONE, delay, customDuration, false, orientation));
        // With DisableVfx on, the effects that remain are logged at any log level; otherwise the
        // level must be 3 or more.
        if (TestSwitches.Current.LogLevel > 2 || DisableVfx) game.Log(0, $"ShowSimpleVFX {(int)type}/{type} in {delay:F2}s at {position}");
    }

    /// <summary>Shows an effect that testers cannot switch off.</summary>
    protected void ShowPlainVFX(Vector3 position, VFX_TYPE type, float delay, float customDuration = 0) =>
        ExecuteCoroutine(VfxController?.Cells.ShowSimpleVFX(position, type, SPEC_LOGIC.NONE, delay, customDuration, false, 0));

    protected void ShowShakeFieldVFX(float delay, bool isBig)
    {
        // Either switch is enough to suppress the shaking, unlike in ShowVFX.
        if (!DebugMode && !DisableVfx) ExecuteInUpdate(() => View?.ShowShakeFieldAnimation(isBig), delay);
    }

    protected void HideChip(int index, float delay) => ExecuteInUpdate(() => View?.HideChip(index, delay));

    protected void UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type) =>
        ExecuteInUpdate(() => Screen?.UpdateCellBackground(index, delay, type));

    protected void ShowCellShakeAnimation(int index, float delay) => ExecuteInUpdate(() => View?.ShowCellShakeAnimation(index, delay));

    protected static Vector3 GetPosition(int index) => GameFieldGeometricUtil.IndexToPosition(index, false, false);

    protected static Vector2 GetFlatPosition(int index) => GetPosition(index).ToFlat();
}
