using model.config;

namespace model.requests;

/// <summary>Brings a present that the player has won for the whole clan.</summary>
public sealed class ImproveClanRequest : MemberRequest, IAnsweredBy<string>
{
    /// <summary>The present's kind, a <see cref="ClanImproveModel.Id"/>.</summary>
    public int improve_type;

    /// <summary>Unix seconds at which the player's game expects it to end. The server decides.</summary>
    public long improve_timeout;

    public override string Path => "/improve-clan";
}
