using content;
using core;
using model.config;

namespace levelcap;

/// <summary>Loads the place after the last level, which players may enter directly at the start of the game.</summary>
public sealed class LevelCapExpansionsController : BaseController, IExpansionsLoader
{
    public IReadOnlyList<ResourceGroup> GetPackToUpdate() =>
        LevelCapController.StartConditionsCompleted() || !string.IsNullOrEmpty(SystemController.User.levelCapData.sessionId)
            ? LevelCapController.RequiredResourceGroups
            : [];
}
