using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's current dress-up game.</summary>
public sealed class DressUpData : MiniGamesActiveBase<DressUpModel>
{
    public int CurrentStep;

    /// <summary>Number of steps answered correctly.</summary>
    public int SuccessCount;

    /// <summary>Whether the last attempt was successful.</summary>
    [JsonIgnore] public bool SuccessFinish;

    public DressUpData() { }

    public DressUpData(DressUpModel? model) : base(model) { }
}
