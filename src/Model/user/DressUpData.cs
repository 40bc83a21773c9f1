using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>A running game of dressing up.</summary>
public sealed class DressUpData : MiniGamesActiveBase<DressUpModel>
{
    public int CurrentStep;

    /// <summary>How many steps the player has answered right.</summary>
    public int SuccessCount;

    /// <summary>The last play-through was good enough.</summary>
    [JsonIgnore] public bool SuccessFinish;

    public DressUpData() { }

    public DressUpData(DressUpModel? model) : base(model) { }
}
