namespace server;

/// <summary>What became of the wish to join a private clan.</summary>
public enum ClanJoinRequestResponse
{
    Unknown = 0,
    NoInternet = 1,
    Ok = 2,
    AlreadyInOtherClan = 3,
    AlreadyInThisClan = 4,
    AlreadySendToThisClan = 5,
}

/// <param name="BlackListOk">False for what nobody wants to read.</param>
/// <param name="IsFree">No other clan is called so, and it may be used.</param>
public sealed record CheckClanNameResult(bool BlackListOk, bool IsFree);
