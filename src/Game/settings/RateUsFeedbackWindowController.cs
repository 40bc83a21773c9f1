namespace settings;

/// <summary>Thanks for a rating.</summary>
public sealed class RateUsFeedbackWindowController : NoticeWindowController
{
    protected override string Category => "rate_thanks";
}
