/*
 * Loads the requests to join a clan page by page and sends the leaders' answers to the server.
 * Load publishes its growing list in _applications, and ShowList draws from that field. Answer
 * removes a handled player from the same list, or loads everything afresh if the server refuses.
 * Both continue after awaits, so they check UiActive before touching the window and allow for
 * changes made meanwhile.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using views;
using views.kit.bubbles;

namespace clans;

/// <summary>The players who want to join the clan. Its leaders accept or reject them.</summary>
public sealed class ClansApplicationsWindowController : BaseUIController<ClansApplicationsWindowParams>
{
    const string Statistic = "clans_requests";

    /// <summary>
    /// Players whose answer is under way; a second click on one is ignored until the first has
    /// finished.
    /// </summary>
    readonly HashSet<ClanPlayerModel> _beingAnswered = [];
    [Bound] Button _closeButton;
    [Bound] ListView _applicationsList;
    [Bound] Node _spinner;
    [Bound] Label _text;
    [Bound] TextBubblePresenter _hintBubble;
    List<ClanPlayerModel> _applications = [];
    ClansApplicationsWindowParams? _params;

    static ClansController Clans => Features.Get<ClansController>();

    protected override void HandleArguments(ClansApplicationsWindowParams? argument) => _params = argument;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(Leave);
        _hintBubble.Init(autoHide: true);
        Load().Forget();
    }

    protected override void ReportAction(string action) => Clans.SendStatistic(Statistic, action);

    /// <summary>Shows the first players as soon as they are loaded, and adds the others later.</summary>
    async Task Load()
    {
        List<ClanPlayerModel> found = [], page;
        do
        {
            // The known ids tell the server which players to leave out. With pages of 10, replies
            // of 10, 10 and 3 end the loop at the third; after exactly 20 players, an empty
            // fourth-style extra page ends it.
            page = await Clans.GetApplications(found.ConvertAll(static player => player.Id));
            // The list may have been loaded again in the meantime.
            if (!UiActive() || found.Count > 0 && found != _applications) return;
            found.AddRange(page);
            // The field and the local list are now the same object, so players removed by Answer
            // vanish from both, and a different object in the field reveals a newer load.
            _applications = found;
            _spinner.ActiveSelf = false;
            ShowList();
        }
        while (page.Count == ClansController.ApplicationsPage);
    }

    void ShowList()
    {
        _text.Node.ActiveSelf = _applications.Count == 0;
        _applicationsList.Show<ClanPlayerApplicationPresenter>(
            _applications.Count, (row, index) => row.Init(_applications[index], (player, accept) => Answer(player, accept).Forget()));
    }

    async Task Answer(ClanPlayerModel player, bool accept)
    {
        // Add returns false for a player already in the set. This return stays outside the try, or
        // its finally would release the entry of the answer still running.
        if (Clans.HasJustAnswered || !_beingAnswered.Add(player)) return;
        try
        {
            if (!await SystemController.ServerController.CheckInetAndShowWindowAsync(ThisWindow, Window.ClanWindow)) return;
            Clans.SendStatistic(Statistic, accept ? "accept" : "reject", str7: player.Id);
            if (!await Clans.HandleRequest(player.Id, accept))
            {
                // Another leader has already answered, or the clan is full.
                if (UiActive()) _hintBubble.Show();
                await Load();
                return;
            }
            _applications.Remove(player);
            // Keeps the cached clan's request ids in step with the list, without another call to
            // the server.
            if (Clans.CurrentClan is { } clan) clan.Requests = Array.FindAll(clan.Requests, id => id != player.Id);
            if (_applications.Count == 0 && SystemController.User.clansData is { } data) data.ShowNotification = true;
            if (UiActive()) ShowList();
        }
        finally
        {
            _beingAnswered.Remove(player);
        }
    }

    void Leave()
    {
        ReportAction("close");
        if (!SystemController.ServerController.CheckInetAndShowWindow(ThisWindow, Window.ClanWindow)) return;
        // The clan's page needs a loaded clan; if there is none, closing leads to the clans'
        // window even when FromWindow is true.
        if (_params is { FromWindow: true } && Clans.CurrentClan is { } clan)
            ClanAboutWindowParams.Open(new ClanAboutWindowParams(clan, ClanWindowTabs.MyClanTab), withHide: ThisWindow);
        else ClansWindowController.Open(fromMeta: false, ThisWindow);
    }
}
