/*
 * Lists the other clan members so that a departing leader can pick one, confirm and leave.
 * PrepareLinks starts Load, which fills the rows; Select stores the choice and enables the button;
 * Confirm opens the accept window, whose consent runs LeaveClan. Declining there opens this window
 * again with the same parameters.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using views;

namespace clans;

/// <summary>Lets a leader who wants to leave choose a successor.</summary>
public sealed class ClanSelectLeadWindowController : BaseUIController<ClanSelectLeadWindowParameters>
{
    [Bound] Button _selectButton, _closeButton;
    [Bound] ListView _players;
    [Bound] Node _spinner;
    ClanSelectLeadWindowParameters? _parameters;
    ClanPlayerModel? _selectedPlayer;
    List<ClanPlayerModel> _members = [];

    static ClansController Clans => Features.Get<ClansController>();
    static string UserId => SystemController.User.statisticData.userId ?? "";

    protected override void HandleArguments(ClanSelectLeadWindowParameters? argument) => _parameters = argument;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() => Leave(ThisWindow));
        _selectButton.Clicked.Add(Confirm);
        _selectButton.Interactable = false;
        Load().Forget();
    }

    async Task Load()
    {
        if (SystemController.User.clansData?.ServerName is not { } id || await Clans.GetClan(id) is not { } clan || !UiActive()) return;
        // FindAll makes a new list, so the sorting below does not reorder the clan's own. Sorting
        // must come before Show, as rows are looked up by index.
        _members = clan.Players.FindAll(static member => member.Id != UserId);
        ClansController.CalcPositions(_members);
        _spinner.ActiveSelf = false;
        _players.Show<ClanPlayerPresenter>(_members.Count, FillRow);
    }

    void FillRow(ClanPlayerPresenter row, int index)
    {
        row.Init(_members[index], Select);
        // Init highlights the user's own row and resets others, so the choice must be applied
        // after it.
        row.SetSelected(_members[index] == _selectedPlayer);
    }

    void Select(ClanPlayerPresenter chosen)
    {
        _selectedPlayer = chosen.Member;
        _selectButton.Interactable = true;
        // Updating the visible rows is enough, because FillRow highlights the chosen member when
        // its row is filled later.
        foreach (int index in _players.ShownRows) _players.GetRow(index)!.Require<ClanPlayerPresenter>().SetSelected(_members[index] == _selectedPlayer);
    }

    void Confirm()
    {
        if (_selectedPlayer == null || !SystemController.ServerController.CheckInetAndShowWindow(ThisWindow, Window.ClanWindow)) return;
        ClanAcceptWindowParameters.Open(
            new ClanAcceptWindowParameters(LeaveClan, () => ClanSelectLeadWindowParameters.Open(_parameters, Window.ClanAcceptWindow),
                ScriptLocalization.clan_confirmation_exit_leader.Replace("{X}", _selectedPlayer.Name), AcceptWindowAction.leave,
                UserId, SwapButtonColors: true), ThisWindow);
    }

    async Task LeaveClan()
    {
        // With parameters, the opener's callback decides when HandOver runs and what follows;
        // without them, this window does both itself.
        if (_parameters != null)
        {
            await _parameters.OkAction(HandOver);
            return;
        }
        await HandOver();
        Leave(Window.ClanAcceptWindow);
    }

    /// <summary>
    /// The role goes first, since it is the leader who hands it on; if that is refused, &amp;&amp;
    /// keeps the player in the clan.
    /// </summary>
    async Task<bool> HandOver() => await Clans.ChangeRole(_selectedPlayer!.Id, ClanPlayerRole.Leader) && await Clans.LeaveClan();

    void Leave(Window withHide) => ClansWindowController.Open(fromMeta: false, withHide);
}
