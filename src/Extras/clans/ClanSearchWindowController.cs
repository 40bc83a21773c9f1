/*
 * Runs a clan search by name and lists the results. The button, the field's submit event and Show
 * lead to the parameterless Search, which checks the name and the connection before the
 * asynchronous overload asks the ClansController. That overload replaces the result list and
 * stores the name as tab data, from which Show repeats the search when the window returns. Opening
 * a clan keeps this data, while Leave clears it.
 */
using clans.tabs;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using model.user;
using views;

namespace clans;

/// <summary>Finds clans by part of their name. Keeps the results while the player looks at one of them.</summary>
public sealed class ClanSearchWindowController : BaseUIController
{
    const string Statistic = "clans_find";
    const int MaxClans = 200;

    [Bound] ClanInputField _nameField;
    [Bound] Button _searchButton, _closeButton;
    [Bound] ListView _list;
    [Bound] Node _spinner;
    [Bound] Label _helpText;
    List<ClanModel> _clans = [];
    int _searches;

    static ClansController Clans => Features.Get<ClansController>();

    public override Task Show()
    {
        Clans.SendStatistic(Statistic, "show");
        _nameField.Init(SystemController.SystemModel.ClansModel.MaxClanNameLength);
        if (Clans.GetTabData<FindClanTabData>(typeof(FindClanTabController)) is { SearchText: { } text })
        {
            _nameField.Text = text;
            Search();
        }
        UpdateSearchButtonActive();
        return base.Show();
    }

    public override Task Hide()
    {
        Clans.SendStatistic(Statistic, "hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _searchButton.Clicked.Add(Search);
        _closeButton.Clicked.Add(Leave);
        _nameField.Changed.Add(_ => UpdateSearchButtonActive());
        _nameField.Submitted.Add(_ => Search());
    }

    void UpdateSearchButtonActive()
    {
        _searchButton.Interactable = _nameField.Text.Trim() != "";
        // The hint appears for a blank name while there are no results; if clans are listed,
        // clearing the field leaves them without it.
        if (!_searchButton.Interactable && _clans.Count == 0) Tell("clan_find_hole_text_full");
    }

    void Search()
    {
        string name = _nameField.Text.Trim();
        Clans.SendStatistic(Statistic, "find", str9: name);
        if (name != "" && CheckInternet()) Search(name).Forget();
    }

    async Task Search(string name)
    {
        // Each search takes the next number. If search 1 is answered after search 2 has begun, 1
        // differs from 2 and its answer is dropped, so the spinner stays until the newer answer
        // comes.
        int search = ++_searches;
        _clans = [];
        ShowList();
        _helpText.Node.ActiveSelf = false;
        _spinner.ActiveSelf = true;
        var found = await Clans.GetClans(MaxClans, minLevel: -1, name, allowPrivate: true, mode: 0, minPlayers: -1);
        // The player may have started another search by now.
        if (!UiActive() || search != _searches) return;
        _clans = found ?? [];
        _spinner.ActiveSelf = false;
        Clans.SaveTabData(typeof(FindClanTabController), new FindClanTabData { SearchText = name });
        // Null means that no answer came, an empty list that nothing matched, hence the two texts.
        if (_clans.Count == 0) Tell(found != null ? "clan_find_no_results" : "event_window_no_internet");
        ShowList();
    }

    void ShowList()
    {
        _list.VerticalPosition = 1;
        // Rows read the field when they are filled, so the list must be shown again whenever
        // _clans is replaced, or an old count could index past its end.
        _list.Show<ClanFindItemPresenter>(_clans.Count, (row, index) => row.Init(_clans[index], ShowClan));
    }

    void ShowClan(ClanModel clan)
    {
        if (!CheckInternet()) return;
        Clans.SendStatistic(Statistic, "about", str6: clan.Id);
        ClanAboutWindowParams.Open(new ClanAboutWindowParams(clan, ClanWindowTabs.FindClanTab, FromWindow: true, ThisWindow), withHide: ThisWindow);
    }

    void Leave()
    {
        Clans.ClearTabData(typeof(FindClanTabController));
        Clans.SendStatistic(Statistic, "close");
        if (CheckInternet()) ClansWindowController.Open(fromMeta: false, withHide: ThisWindow);
    }

    bool CheckInternet() => SystemController.ServerController.CheckInetAndShowWindow(ThisWindow, Window.ClanWindow);

    void Tell(string term)
    {
        _helpText.Text = LocalizationManager.GetTranslation(term);
        _helpText.Node.ActiveSelf = true;
    }
}
