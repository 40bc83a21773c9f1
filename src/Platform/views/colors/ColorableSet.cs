using engine.scene;
using model.config;

namespace views.colors;

/// <summary>Elements that change with the colour of their window.</summary>
public abstract class ColorableSet : Component
{
    /// <summary>Applies a colour. An unknown one changes nothing.</summary>
    public abstract void Apply(ColorCode colorCode);
}
