namespace account;

/// <summary>A feature that needs to know whether the player can be reached elsewhere.</summary>
public interface IFollowAccount
{
    /// <summary>Called when the player has linked an account, and so can be found on other devices too.</summary>
    void TellLinked();
}
