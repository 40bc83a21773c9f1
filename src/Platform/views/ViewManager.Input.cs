using analytics;
using core;
using engine;
using model.config;

namespace views;

partial class ViewManager
{
    /// <summary>Sources that hide and block the whole interface.</summary>
    public enum LOCK_FLAGS { SCENARIO, LOADER }

    readonly HashSet<InputSource> _inputBlockers = [];
    readonly HashSet<LOCK_FLAGS> _locks = [];

    /// <summary>Whether the interface takes taps, because no feature blocks it.</summary>
    public bool IsActive => _locks.Count == 0;

    public bool GetInputEnabled() => !Engine.Current.Pointer.IsBlocked;

    /// <summary>The sources that block touch input.</summary>
    public IReadOnlyCollection<InputSource> InputBlockers() => _inputBlockers;

    /// <summary>Blocks or unblocks touch input for one source. Input is only on while no source blocks it.</summary>
    public void SetInputEnabled(InputSource source, bool value)
    {
        if (value) _inputBlockers.Remove(source);
        else _inputBlockers.Add(source);
        bool isEnabled = _inputBlockers.Count == 0;
        if (isEnabled != GetInputEnabled()) StatisticController.SendActionsEvent("viewmanager", "input", isEnabled ? 1 : 0, source.ToString());
        Engine.Current.Pointer.IsBlocked = !isEnabled;
    }

    /// <param name="value">True to show the interface again, unless another source hides it.</param>
    public void SetActiveFlag(LOCK_FLAGS flag, bool value)
    {
        if (value) _locks.Remove(flag);
        else _locks.Add(flag);
        boot.WorldCamera.SetLayerVisible(BootScene.InterfaceLayer, IsActive);
    }
}
