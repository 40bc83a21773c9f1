/*
 * Adapts the invitation to events of Tournament2EventController: it sets their title, replaces the
 * description for one event type, and sets the preview state on both ways out, Play and Leave.
 */
using core;
using engine.scene;
using engine.text;
using events.server;
using model.config;

namespace events.tournament;

/// <summary>Invites the player to the Pineapple Cup or the Pineapple Party, until they win a level.</summary>
public sealed class Tournament2QualificationWindowController : TournamentQualificationWindowController
{
    [Bound] Label _title, _description;

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        base.HandleArguments(competition);
        Tournament2EventController.ShowTitle(_title, Competition);
        if (Competition is { Model.Type: ServerEventType.AnanasTournament })
            _description.Text = LocalizationManager.GetTranslation("pineapple_party_preview_text");
    }

    protected override void Play()
    {
        (Competition as Tournament2EventController)?.SetPreviewState();
        // Comes last because it may already open the board or start a level.
        base.Play();
    }

    protected override void Leave()
    {
        (Competition as Tournament2EventController)?.SetPreviewState();
        base.Leave();
    }
}
