namespace settings;

/// <summary>What the player thinks of the game. Who has told is not asked for a rating any more.</summary>
public sealed class SendFeedbackPanelController : MessagePanelController
{
    protected override string Category => "feedback";
    protected override string MessageType => "feedback";

    protected override void OnSent() => SystemController.User.rateUsWasShown = true;
}
