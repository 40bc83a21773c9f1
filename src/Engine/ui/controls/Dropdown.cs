using engine.input;
using engine.scene;

namespace engine.ui.controls;

/// <summary>Shows one of several entries, and all of them in a list while the player chooses.</summary>
public class Dropdown : Selectable, IPointerClick
{
    readonly List<string> _entries = [];
    [Bound] ILabel _caption;
    [Bound] ListView _choices;
    int _value = -1;

    /// <summary>Raised with the number of the new entry when it changes, unless it was set silently.</summary>
    public Signal<int> Changed { get; } = new();

    /// <summary>Number of the chosen entry; -1 for none.</summary>
    public int Value { get => _value; set => Set(value); }

    public IReadOnlyList<string> Entries => _entries;
    public bool IsOpen => _choices.Node.ActiveSelf;

    public void SetEntries(IEnumerable<string> entries)
    {
        _entries.Clear();
        _entries.AddRange(entries);
        Set(Math.Min(_value, _entries.Count - 1), notify: false);
    }

    public void Set(int value, bool notify = true)
    {
        value = Math.Clamp(value, -1, _entries.Count - 1);
        bool hasChanged = value != _value;
        _value = value;
        _caption.Text = value < 0 ? "" : _entries[value];
        if (hasChanged && notify) Changed.Invoke(value);
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != 0 || !IsInteractable()) return;
        if (IsOpen) Close();
        else Open();
    }

    public void Close() => _choices.Node.ActiveSelf = false;

    protected internal override void OnCreate() => Close();

    /// <summary>A press anywhere else closes the list.</summary>
    protected internal override void OnUpdate()
    {
        if (!IsOpen || !Engine.Current.Input.WentDown()) return;
        for (var node = Engine.Current.Pointer.Hovered; node != null; node = node.Parent)
            if (node == Node || node == _choices.Node) return;
        Close();
    }

    void Open()
    {
        _choices.Node.ActiveSelf = true;
        _choices.Show(_entries.Count, (row, index) =>
        {
            if (row.GetBelow<ILabel>() is { } label) label.Text = _entries[index];
            row.Require<Button>().Clicked.Set(() =>
            {
                Close();
                Set(index);
            });
        });
        _choices.ScrollTo(_value);
    }
}
