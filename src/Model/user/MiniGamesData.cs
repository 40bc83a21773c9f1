using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The games between levels that the player has begun or completed.</summary>
public sealed class MiniGamesData : BaseModel
{
    [JsonConverter(typeof(MiniGamesDataConverter))]
    public List<IActiveMiniGame> Active = [];

    public List<string> Completed = [];

    /// <summary>Binds every running game to its configuration and drops those that have none any more.</summary>
    public async Task Update(IMiniGameFiles files)
    {
        var unexpected = new List<IActiveMiniGame>();
        foreach (var game in Active)
            if (!await game.Update(files)) unexpected.Add(game);
        foreach (var game in unexpected)
        {
            ModelLog.Info($"Minigame proto not found : {game}");
            Active.Remove(game);
        }
    }
}
