namespace account;

/// <summary>A feature that has to know where the player can be found.</summary>
public interface IFollowAccount
{
    /// <summary>The player has linked an account: he can be found on other devices, too.</summary>
    void TellLinked();
}
