namespace model.user;

/// <summary>What the analytics service has been told.</summary>
public sealed class UserFirebaseData
{
    /// <summary>The last day since the install that was reported.</summary>
    public int lastSendLtValue = -1;

    /// <summary>The totals paid that were reported, each once.</summary>
    public List<int> sentRevenueValues = [];
}
