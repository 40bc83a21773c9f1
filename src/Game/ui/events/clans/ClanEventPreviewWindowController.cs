using ui.events.tournament;

namespace ui.events.clans;

/// <summary>Tells a clan what it can reach together, and leads to where that is seen.</summary>
public sealed class ClanEventPreviewWindowController : TournamentQualificationWindowController
{
    protected override string StatisticName => "clans_event_preview";

    protected override void Play()
    {
        Competition?.SendStatistic(StatisticName, "continue");
        ShowBoard();
    }

    protected override void Leave()
    {
        Competition?.SendStatistic(StatisticName, "close");
        ShowBoard();
    }

    void ShowBoard()
    {
        if (Competition is { } competition) competition.ShowMainWindow(ThisWindow);
        else Close();
    }
}
