using engine.ui.layout;

namespace views.kit.lists;

/// <summary>A grid whose last row stands in the middle when it is not full.</summary>
public sealed class GridByCenterLayoutGroup : Grid
{
    public GridByCenterLayoutGroup() => CentersLastRow = true;
}
