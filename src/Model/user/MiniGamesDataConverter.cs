using model.config;
using model.content;

namespace model.user;

/// <summary>Reads each running game as the type of its kind.</summary>
public sealed class MiniGamesDataConverter() : KindListConverter<IActiveMiniGame, MiniGamesType>("Type")
{
    protected override Type? FindType(MiniGamesType kind)
    {
        if (kind == MiniGamesType.DressUp) return typeof(DressUpData);
        if (kind != MiniGamesType.None) ModelLog.Error($"No such kind of mini-game: {kind}");
        return null;
    }
}
