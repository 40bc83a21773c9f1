using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>A mini-game that the player has begun.</summary>
public interface IActiveMiniGame
{
    /// <summary>Its content; null until it is loaded.</summary>
    MiniGameModelBase? Proto { get; }

    /// <summary>Loads its content. Returns false if there is none any more.</summary>
    Task<bool> Update(IMiniGameFiles files);
}

public abstract class MiniGamesActiveBase<TModel> : BaseModel, IActiveMiniGame where TModel : MiniGameModelBase
{
    public string Id = "";

    /// <summary>The name of its document.</summary>
    public string ConfigName = "";

    public MiniGamesType Type;

    /// <summary>The completed level at which its pause began; -1 if it is not paused.</summary>
    public int WaitLevel = -1;

    /// <summary>Whether the player has entered its scene.</summary>
    public bool GameStarted;

    [JsonIgnore] public TModel? proto;

    protected MiniGamesActiveBase() { }

    protected MiniGamesActiveBase(TModel? model)
    {
        if (model == null) return;
        proto = model;
        (Id, ConfigName, Type) = (model.Id, model.ConfigName, model.Type);
    }

    [JsonIgnore] public MiniGameModelBase? Proto => proto;

    public async Task<bool> Update(IMiniGameFiles files)
    {
        if (systemModel.MiniGamesModel.MiniGames.Find(game => game.ConfigName == ConfigName) is { } listed)
        {
            proto = await ReadContent(files, listed);
            if (proto != null) Id = proto.Id;
        }
        return proto != null;
    }

    /// <summary>A missing or unreadable document only affects its own game.</summary>
    static async Task<TModel?> ReadContent(IMiniGameFiles files, MiniGameModel listed)
    {
        try
        {
            var document = await files.GetMiniGameFileAsync(listed.ConfigName) ?? throw new FileNotFoundException("there is no such document");
            return (TModel?)MiniGamesHelper.GetModelFromConfig(document, listed.Type);
        }
        catch (Exception failure)
        {
            ModelLog.Error($"The mini-game {listed.ConfigName} cannot be read: {failure.Message}");
            return null;
        }
    }
}
