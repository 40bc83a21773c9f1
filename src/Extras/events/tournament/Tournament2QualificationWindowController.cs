namespace events.tournament;

/// <summary>Invites to the Pineapple Cup, until a level is won.</summary>
public sealed class Tournament2QualificationWindowController : TournamentQualificationWindowController
{
    protected override void Play()
    {
        (Competition as Tournament2EventController)?.SetPreviewState();
        base.Play();
    }

    protected override void Leave()
    {
        (Competition as Tournament2EventController)?.SetPreviewState();
        base.Leave();
    }
}
