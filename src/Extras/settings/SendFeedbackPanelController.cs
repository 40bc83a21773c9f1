namespace settings;

/// <summary>Lets the player send an opinion about the game. They are then no longer asked for a rating.</summary>
public sealed class SendFeedbackPanelController : MessagePanelController
{
    protected override string Category => "feedback";
    protected override string MessageType => "feedback";

    protected override void OnSent() => SystemController.User.rateUsWasShown = true;
}
