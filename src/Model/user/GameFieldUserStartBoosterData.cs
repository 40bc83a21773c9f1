using model.content.boosters;
using Newtonsoft.Json;

namespace model.user;

/// <summary>A booster that is placed on the board when a level begins.</summary>
public sealed class GameFieldUserStartBoosterData : UserBoosterData
{
    public event Action<TYPE, bool>? SelectionChanged;

    /// <summary>Selects it for the next level.</summary>
    [JsonIgnore] public bool IsSelected;

    public void SetIsSelect(bool isSelected)
    {
        IsSelected = isSelected;
        SelectionChanged?.Invoke(type, isSelected);
    }
}
