using model.config;

namespace model.requests;

/// <summary>Reports a reward that the player has won for the whole clan.</summary>
public sealed class ImproveClanRequest : MemberRequest, IAnsweredBy<string>
{
    /// <summary>The kind of reward, a <see cref="ClanImproveModel.Id"/>.</summary>
    public int improve_type;

    /// <summary>Unix seconds at which the game expects it to end. The server calculates the end itself.</summary>
    public long improve_timeout;

    public override string Path => "/improve-clan";
}
