namespace settings;

/// <summary>The window that thanks the player for a rating.</summary>
public sealed class RateUsFeedbackWindowController : NoticeWindowController
{
    protected override string Category => "rate_thanks";
}
