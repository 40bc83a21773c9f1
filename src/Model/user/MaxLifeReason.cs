namespace model.user;

/// <summary>Why a player may hold more lives.</summary>
public enum MaxLifeReason : short
{
    BattlePass = 0,
}
