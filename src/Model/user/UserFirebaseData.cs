namespace model.user;

/// <summary>Data already reported to the analytics service.</summary>
public sealed class UserFirebaseData
{
    /// <summary>The last reported day since the installation.</summary>
    public int lastSendLtValue = -1;

    /// <summary>Reported payment totals. Each is reported once.</summary>
    public List<int> sentRevenueValues = [];
}
