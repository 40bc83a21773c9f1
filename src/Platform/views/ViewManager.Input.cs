using analytics;
using core;
using engine;
using model.config;

namespace views;

/// <summary>What keeps the player from touching the screen.</summary>
partial class ViewManager
{
    /// <summary>The sources that have taken the whole interface out of sight and reach.</summary>
    public enum LOCK_FLAGS { SCENARIO, LOADER }

    readonly HashSet<InputSource> _inputBlockers = [];
    readonly HashSet<LOCK_FLAGS> _locks = [];

    /// <summary>The interface takes taps: no feature locks it.</summary>
    public bool IsActive => _locks.Count == 0;

    public bool GetInputEnabled() => !Engine.Current.Pointer.IsBlocked;

    /// <summary>The sources that keep touch input off.</summary>
    public IReadOnlyCollection<InputSource> InputBlockers() => _inputBlockers;

    /// <summary>Votes for touch input to be on or off; it is on only while nobody is against it.</summary>
    public void SetInputEnabled(InputSource source, bool value)
    {
        if (value) _inputBlockers.Remove(source);
        else _inputBlockers.Add(source);
        bool isEnabled = _inputBlockers.Count == 0;
        if (isEnabled != GetInputEnabled()) StatisticController.SendActionsEvent("viewmanager", "input", isEnabled ? 1 : 0, source.ToString());
        Engine.Current.Pointer.IsBlocked = !isEnabled;
    }

    /// <param name="value">True lets the interface be seen again, unless somebody else locks it too.</param>
    public void SetActiveFlag(LOCK_FLAGS flag, bool value)
    {
        if (value) _locks.Remove(flag);
        else _locks.Add(flag);
        boot.WorldCamera.SetLayerVisible(BootScene.InterfaceLayer, IsActive);
    }
}
