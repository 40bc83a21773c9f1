using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The mini-games that the player has begun or completed.</summary>
public sealed class MiniGamesData : BaseModel
{
    [JsonConverter(typeof(MiniGamesDataConverter))]
    public List<IActiveMiniGame> Active = [];

    public List<string> Completed = [];

    /// <summary>Loads the configuration of every running game, and removes games without one.</summary>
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
