using engine.scene;
using model.config;

namespace views.colors;

/// <summary>Elements of a window that change with its colour.</summary>
public abstract class ColorableSet : Component
{
    /// <summary>A colour that the view does not know leaves them as they are.</summary>
    public abstract void Apply(ColorCode colorCode);
}
