namespace account;

/// <summary>A feature that reacts when the player links an account.</summary>
public interface IFollowAccount
{
    /// <summary>Called when the account is linked.</summary>
    void TellLinked();
}
