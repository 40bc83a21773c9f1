namespace clans;

/// <summary>A feature with additional content for members of a clan.</summary>
public interface IFollowClan
{
    /// <summary>Called when the player has entered a clan. Completes when the content for members is loaded.</summary>
    Task EnterClan();
}
