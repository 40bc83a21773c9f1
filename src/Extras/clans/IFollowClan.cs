namespace clans;

/// <summary>A feature that has more for the members of a clan.</summary>
public interface IFollowClan
{
    /// <summary>The player is in a clan now. Ends when what there is for members is there.</summary>
    Task EnterClan();
}
