namespace model.user;

/// <summary>Why a player has a higher maximum of lives.</summary>
public enum MaxLifeReason : short
{
    BattlePass = 0,
}
