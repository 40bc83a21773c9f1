namespace spares.windows;

/// <summary>Thanks the player for a rating.</summary>
public sealed class RateUsFeedbackWindowController : NoticeWindowController
{
    protected override string Category => "rate_thanks";
}
