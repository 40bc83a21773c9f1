namespace model.user;

/// <summary>For how many more completed levels the difficulty help stays on.</summary>
public sealed class UserLevelDifficultData
{
    public int helpForLevelCount;
}
