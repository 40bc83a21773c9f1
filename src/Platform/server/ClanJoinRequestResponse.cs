namespace server;

/// <summary>The result of asking to join a private clan.</summary>
public enum ClanJoinRequestResponse
{
    Unknown = 0,
    NoInternet = 1,
    Ok = 2,
    AlreadyInOtherClan = 3,
    AlreadyInThisClan = 4,
    AlreadySendToThisClan = 5,
}

/// <param name="BlackListOk">False if the text is offensive.</param>
/// <param name="IsFree">Whether no other clan has the name, and it is allowed.</param>
public sealed record CheckClanNameResult(bool BlackListOk, bool IsFree);
