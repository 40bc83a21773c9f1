using engine.scene;

namespace engine.ui.controls;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> _toggles = [];
    [Bound] bool _allowsNone;

    /// <summary>Whether the last active toggle can be turned off.</summary>
    public bool AllowsNone { get => _allowsNone; set => _allowsNone = value; }

    public Toggle? Current => _toggles.Find(static toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        if (_toggles.Contains(toggle)) return;
        _toggles.Add(toggle);
        if (toggle.IsOn) TurnOffOthers(toggle, notify: false);
    }

    internal void Remove(Toggle toggle) => _toggles.Remove(toggle);

    /// <summary>Whether the toggle must stay on because no other one is.</summary>
    internal bool Needs(Toggle toggle) => !_allowsNone && _toggles.TrueForAll(other => other == toggle || !other.IsOn);

    internal void TurnOffOthers(Toggle on, bool notify)
    {
        foreach (var toggle in _toggles.ToArray())
            if (toggle != on) toggle.Set(false, notify);
    }
}
