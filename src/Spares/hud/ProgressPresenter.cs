using engine.scene;

namespace spares.hud;

/// <summary>A fill that moves within a container, where its far end is cut off.</summary>
public sealed class ProgressPresenter : Component
{
    [Bound] Node _container, _filler;
    [Bound] bool _isVertical;
    [Bound] float _value;

    /// <summary>From 0 (empty) to 1 (full).</summary>
    public float Value
    {
        get => _value;
        set
        {
            _value = Math.Clamp(value, 0, 1);
            UpdateView();
        }
    }

    protected override void OnFirstFrame() => UpdateView();

    void UpdateView()
    {
        var missing = _container.Size * (1 - _value);
        _filler.Fill(right: _isVertical ? 0 : missing.X, top: _isVertical ? missing.Y : 0);
    }
}
