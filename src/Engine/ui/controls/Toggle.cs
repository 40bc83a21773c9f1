using engine.input;
using engine.scene;

namespace engine.ui.controls;

/// <summary>A switch with two states. In a group, one of several options.</summary>
public class Toggle : Selectable, IPointerClick
{
    [Bound] bool _isOn;
    [Bound] Node? _mark;
    [Bound] ToggleGroup? _group;

    /// <summary>Raised with the new state whenever it changes, also from code.</summary>
    public Signal<bool> Changed { get; } = new();

    public bool IsOn { get => _isOn; set => Set(value); }

    /// <summary>Shown while the toggle is on.</summary>
    public Node? Mark => _mark;

    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group?.Remove(this);
            _group = value;
            if (IsActive) _group?.Add(this);
        }
    }

    /// <summary>Sets the state, if the group allows it.</summary>
    public void Set(bool isOn, bool notify = true)
    {
        if (_isOn == isOn || !isOn && IsActive && _group?.Needs(this) == true) return;
        _isOn = isOn;
        ShowMark();
        if (isOn && IsActive) _group?.TurnOffOthers(this, notify);
        if (notify) Changed.Invoke(isOn);
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == 0 && IsActive && IsInteractable()) IsOn = !IsOn;
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        ShowMark();
        _group?.Add(this);
    }

    protected internal override void OnDisable()
    {
        _group?.Remove(this);
        base.OnDisable();
    }

    void ShowMark()
    {
        if (_mark != null) _mark.ActiveSelf = _isOn;
    }
}
