/*
 * Loads a list of joinable clans and leads from there to a clan's details, the search window or a
 * random clan. Load starts FillList once and shares its task, so preloading and opening the tab
 * cause a single request. OpenWhenLoaded waits for that task before it enables the window's tabs.
 * Actions that leave for another window set LocalLock first.
 */
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.user;
using views;

namespace clans.tabs;

/// <summary>Clans that the player can join at once. They can also search by name, or get a random one.</summary>
public sealed class FindClanTabController : ClansTabController, ILoadableClanTab
{
    const string Statistic = "clans_main";
    const int MaxClans = 50;
    const float ScrollTime = 2;

    [Bound] Button _findButton, _autoChooseButton;
    [Bound] ListView _list;
    [Bound] Node _spinner;
    [Bound] OfflineNote _offlineNote;
    [Bound] Label _emptyText;
    /// <summary>
    /// Null until the first load has ended, then never null again; a failed load leaves an empty
    /// list.
    /// </summary>
    List<ClanModel>? _clans;
    /// <summary>
    /// The shared load. A retry from the offline note replaces it, so later callers wait for the
    /// new attempt.
    /// </summary>
    Task? _loading;
    /// <summary>
    /// Starts completed, so waiting without a scroll returns at once.
    /// </summary>
    Task _scrolling = Task.CompletedTask;
    /// <summary>
    /// Read when the list is filled, so it must be set before loading ends to have an effect.
    /// </summary>
    bool _needOpenScrollAtBottom;

    /// <summary>
    /// Member counts in list order, such as "12,50,7", for the statistics.
    /// </summary>
    string Counts => string.Join(',', _clans?.Select(static clan => clan.PlayersCount) ?? []);

    public Task Load() => _loading ??= FillList();

    /// <summary>
    /// The tutorial names a row by its number, so "0" gives the first row's view button. Other
    /// names, or rows that are not found, go to the base method.
    /// </summary>
    public override Node? GetTutorialElement(string name) =>
        int.TryParse(name, out int row) && _list.GetRow(row) is { } item ? item.Require<ClanFindItemPresenter>().ViewButton : base.GetTutorialElement(name);

    public override Task CustomTutorialAction(string action)
    {
        switch (action)
        {
            case "SetToBottom": _needOpenScrollAtBottom = true; break;
            // The scroll is started without waiting, so the tutorial can go on and wait for it
            // later with its own action.
            case "ScrollToTop": _scrolling = ScrollToTop(); break;
            case "WaitScrollToTop": return _scrolling;
        }
        return Task.CompletedTask;
    }

    protected override void OnActive() => OpenWhenLoaded().Forget();

    protected override void PrepareLinks()
    {
        _findButton.Clicked.Add(Search);
        _autoChooseButton.Clicked.Add(() => ChooseAny().Forget());
    }

    async Task OpenWhenLoaded()
    {
        await Load();
        // The player may have closed the window or changed tabs during the load; a hidden tab must
        // not enable the buttons.
        if (!UiActive() || !IsOpen) return;
        ClansWindowController.InteractableButtons(true);
        TriggerCustomEvent($"tabOpened_{ClanWindowTabs.FindClanTab}");
    }

    async Task FillList()
    {
        _spinner.ActiveSelf = true;
        _offlineNote.Hide();
        _emptyText.Node.ActiveSelf = false;
        // A list kept from before a window change is shown again without asking the server.
        var found = GetData<FindClanTabData>()?.ClansModel
            ?? await Clans.GetClans(MaxClans, SystemController.User.MaxCompletedMatch3Level, name: "", allowPrivate: false, mode: 0, minPlayers: -1);
        if (!UiActive()) return;
        // Null means that loading failed and brings up the offline note, while an empty result
        // brings up the empty text. Both show no rows.
        _clans = found ?? [];
        _spinner.ActiveSelf = false;
        _emptyText.Node.ActiveSelf = found is { Count: 0 };
        if (found == null) _offlineNote.Show(() => _loading = FillList());
        // Empty and failed results are not stored, so they are not restored as a valid list later.
        if (_clans.Count > 0) SaveData(new FindClanTabData { ClansModel = _clans });
        _list.Show<ClanFindItemPresenter>(_clans.Count, (row, index) => row.Init(_clans[index], clan => ShowClan(clan, index)));
        if (_needOpenScrollAtBottom) _list.VerticalPosition = 0;
        Clans.SendStatistic(Statistic, "clan_list_update", str1: nameof(ClanWindowTabs.FindClanTab), str9: Counts);
    }

    async Task ScrollToTop()
    {
        _list.Content.TweenAnchoredY(0, ScrollTime);
        // Lasts as long as the tween, so the stored task ends together with the movement.
        await Wait.Seconds(ScrollTime);
    }

    void ShowClan(ClanModel clan, int index)
    {
        if (!SystemController.ServerController.CheckInetAndShowWindow(Window.ClanWindow, Window.ClanWindow)) return;
        ClansWindowController.LocalLock = true;
        // Positions are counted from 1, so the row with index 0 is reported as 1.
        Clans.SendStatistic(Statistic, "view_clan_info", int8: index + 1, str1: nameof(ClanWindowTabs.FindClanTab), str6: clan.Id, str9: Counts);
        ClanAboutWindowParams.Open(new ClanAboutWindowParams(clan, ClanWindowTabs.FindClanTab), withHide: Window.ClanWindow);
    }

    void Search()
    {
        // Sent before the connection check, so taps without a connection are counted too.
        Clans.SendStatistic(Statistic, "find_clan", str1: nameof(ClanWindowTabs.FindClanTab));
        if (!SystemController.ServerController.CheckInetAndShowWindow(Window.ClanWindow, Window.ClanWindow)) return;
        ClansWindowController.LocalLock = true;
        // Drops the stored list, so that a newly created tab asks the server for a fresh one.
        ClearData();
        SystemController.ViewManager.Show(Window.ClanSearchWindow, withHide: Window.ClanWindow);
    }

    async Task ChooseAny()
    {
        Clans.SendStatistic(Statistic, "automatch_clan", str1: nameof(ClanWindowTabs.FindClanTab));
        if (!await SystemController.ServerController.CheckInetAndShowWindowAsync(Window.ClanWindow, Window.ClanWindow) || !UiActive()) return;
        ClansWindowController.LocalLock = true;
        var clan = await Clans.GetRandomClan(MaxClans, SystemController.User.MaxCompletedMatch3Level, name: "", allowPrivate: false, minPlayers: -1);
        // If a clan was found, the lock stays on while its window replaces this one. Without a
        // result the player remains here, so it is released.
        if (clan != null) ClanAboutWindowParams.Open(new ClanAboutWindowParams(clan, ClanWindowTabs.FindClanTab), withHide: Window.ClanWindow);
        else if (ClansWindowController.UiActive()) ClansWindowController.LocalLock = false;
    }
}
