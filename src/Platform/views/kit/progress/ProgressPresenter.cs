using engine.scene;

namespace views.kit.progress;

/// <summary>A fill that is cut off at its far edge, which moves within a container.</summary>
public sealed class ProgressPresenter : Component
{
    [Bound] Node _container, _filler;
    [Bound] bool _isVertical;
    [Bound] float _value;

    /// <summary>How far the fill reaches, from 0 to 1.</summary>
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
