using engine.ui.layout;

namespace views.kit.lists;

/// <summary>A grid that centres an incomplete last row.</summary>
public sealed class GridByCenterLayoutGroup : Grid
{
    public GridByCenterLayoutGroup() => CentersLastRow = true;
}
