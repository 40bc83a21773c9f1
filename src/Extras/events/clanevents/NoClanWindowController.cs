/*
 * Offers a player without a clan two ways to get one: a search in the clan window, or a random
 * clan. JoinAny checks the connection, asks for the name, tries to enter a clan and then looks at
 * the membership. Success closes the window after a short wait; failure shows a bubble and makes
 * the buttons usable again. Statistics are sent only while there is an event.
 */
using analytics;
using clans;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using events.server;
using model.config;
using popups;
using profile;
using views;
using views.kit.bubbles;
using views.texts;

namespace events.clanevents;

/// <summary>Shows that an event needs a clan, and lets the player search for one or join a random one.</summary>
public sealed class NoClanWindowController : BaseUIController<INeedsClan>
{
    const float TimeToLook = 1;
    const int FewestMembers = 5;

    [Bound] ClanButton _randomButton;
    [Bound] Button _enterButton, _closeButton;
    [Bound] Label _timerText;
    [Bound] TextBubblePresenter _textBubble;
    INeedsClan? _event;

    /// <summary>Keeps the window open briefly for a player who has just joined a clan.</summary>
    bool _isJoining;

    /// <summary>
    /// A running join holds this back even if the event has gone, so that the window survives until
    /// JoinAny has finished. With no event it is false.
    /// </summary>
    public override bool IsOutdated => _event is { HasGone: true } && !_isJoining;

    static ClansController Clans => Features.Get<ClansController>();

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        // Reads the field anew at each call, so the timer follows the event set by HandleArguments
        // and gets null while there is none.
        _timerText.CountDown(() => _event?.GetRemainingTime());
        ActionSystemController.RemoveAction(Priority.ServerEventAd);
        _enterButton.Clicked.Add(Search);
        _randomButton.Button.Clicked.Add(() => JoinAny().Forget());
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Close();
        });
        _textBubble.Init(autoHide: true);
    }

    protected override void HandleArguments(INeedsClan? argument)
    {
        _event = argument;
        Report("show");
    }

    void Search()
    {
        Report("search");
        if (SystemController.ServerController.CheckInternet())
            SystemController.ViewManager.Show<ClansWindowController, ClansWindowControllerParam>(
                Window.ClanWindow, new ClansWindowControllerParam(FromMeta: true, ClanWindowTabs.FindClanTab), withHide: ThisWindow);
        else ShowNoInternet();
    }

    async Task JoinAny()
    {
        _randomButton.ShowSpinner();
        // Keeps the player from starting a search during the join. Every later exit with the
        // window still active has to call AllowJoining, or the button would stay disabled.
        _enterButton.Interactable = false;
        bool isOnline = await SystemController.ServerController.CheckInternetAsync();
        if (!UiActive()) return;
        if (!isOnline)
        {
            AllowJoining();
            ShowNoInternet();
            return;
        }
        Report("random");
        _isJoining = true;
        await Features.Get<ProfileController>().AskForName();
        var clan = await Clans.GetRandomClan(count: 50, SystemController.User.MaxCompletedMatch3Level, "", allowPrivate: false, FewestMembers);
        // If that fails, a clan that the player has asked before may have accepted them in the meantime.
        if (clan == null || !await Clans.EnterClan(clan)) await Clans.CheckClan(withNotification: true);
        // Asks for the membership instead of using the result of EnterClan, so that a clan found
        // by CheckClan counts as success too.
        bool hasJoined = Clans.IsUserInClan();
        // _isJoining must stay set during this second; if it were reset earlier, the window could
        // become outdated before the player has seen the result.
        if (hasJoined) await Wait.Seconds(TimeToLook);
        _isJoining = false;
        if (!UiActive()) return;
        AllowJoining();
        if (hasJoined) Close();
        else _textBubble.Show();
    }

    void AllowJoining()
    {
        _randomButton.HideSpinner();
        _enterButton.Interactable = true;
    }

    void Report(string action)
    {
        // The remaining time is cast unchecked, so a value too large for an int wraps instead of
        // throwing.
        if (_event is { } running) StatisticController.SendActionsEvent("need_clan", action, unchecked((int)running.GetRemainingTime()), running.StatisticName);
    }
}
