using engine.scene;
using engine.text;
using events.server;

namespace events.tournament;

/// <summary>Invites the player to the Pineapple Cup, until they win a level.</summary>
public sealed class Tournament2QualificationWindowController : TournamentQualificationWindowController
{
    [Bound] Label _title;

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        base.HandleArguments(competition);
        Tournament2EventController.ShowTitle(_title);
    }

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
