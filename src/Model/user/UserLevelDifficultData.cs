namespace model.user;

/// <summary>The number of levels for which the difficulty help stays active.</summary>
public sealed class UserLevelDifficultData
{
    public int helpForLevelCount;
}
