using content;
using core;
using model.config;

namespace levelcap;

/// <summary>The place beyond the last level has to be there when the player goes there with the start of the game.</summary>
public sealed class LevelCapExpansionsController : BaseController, IExpansionsLoader
{
    public IReadOnlyList<ResourceGroup> GetPackToUpdate() =>
        LevelCapController.StartConditionsCompleted() || !string.IsNullOrEmpty(SystemController.User.levelCapData.sessionId)
            ? LevelCapController.RequiredResourceGroups
            : [];
}
