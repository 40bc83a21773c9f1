/*
 * Takes a clan from form input to creation. OnActive restores stored input, and OnTabDisabled
 * stores it again when the player is sent elsewhere. Create runs the checks in order (name,
 * connection, form, membership, coins) and ends in Found or BuyCoins. The window's LocalLock is
 * held meanwhile, so that only one attempt runs at a time.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using model.config;
using model.user;
using profile;
using shop;
using views;
using views.colors;

namespace clans.tabs;

/// <summary>Creates a clan. The player's input is kept while they choose an emblem or buy coins.</summary>
public sealed class CreateClanTabController : ClansTabController
{
    const string Statistic = "clans_main";

    [Bound] ClanForm _form;
    [Bound] ClanButton _createButton;
    [Bound] Label _price;
    [Bound] ColorableButton _colors;

    /// <summary>
    /// Null if no price is configured; the label then shows 0 and Create skips the coin check.
    /// </summary>
    static CreateClanPrice? Price => SystemController.SystemModel.ClansModel.CreateClanPrice;

    /// <summary>Fills the form with an existing clan, for its leader to edit.</summary>
    public static void Remember(ClanModel clan) => Clans.SaveTabData(typeof(CreateClanTabController), new CreateClanTabData
    {
        NameField = clan.Name, DescriptionField = clan.Description, EmblemField = clan.Emblem, TypeField = clan.Type.ToString(),
        LevelField = clan.MinLevel.ToString(CultureInfo.InvariantCulture),
    });

    protected override void OnActive()
    {
        // Stored input takes precedence over what the form still holds.
        if (GetData<CreateClanTabData>() is { } data) _form.Restore(data);
        else if (_form.Emblem == "") _form.Restore(null);
        ShowState();
        ClansWindowController.InteractableButtons(true);
    }

    protected override void PrepareLinks()
    {
        _price.Text = (Price?.Price?.Value ?? 0).ToString(CultureInfo.InvariantCulture);
        _createButton.Button.Clicked.Add(() => Create().Forget());
        _form.StateChanged += ShowState;
        _form.EmblemClicked += ChangeEmblem;
    }

    /// <summary>Stores the input whenever the tab is hidden: for the bank, another window or a lost connection. A player who leaves starts again.</summary>
    protected override void OnTabDisabled()
    {
        // Disable calls this before it clears IsOpen, so the tab being left still counts as open,
        // while tabs that were already hidden store nothing. Members of a clan have no input worth
        // keeping, for example just after founding one.
        if (IsOpen && Clans.LastOpenTab == ClanWindowTabs.CreateClanTab && !Features.Get<ClansController>().IsUserInClan()) SaveData(_form.Data);
    }

    /// <summary>Makes the button grey while something is missing. A tap then explains what.</summary>
    void ShowState() => _colors.SetColor(_form.IsApproved ? ColorCode.Green : ColorCode.Gray);

    void ChangeEmblem()
    {
        Clans.SendStatistic(Statistic, "change_emblem", str1: nameof(ClanWindowTabs.CreateClanTab), str5: _form.Emblem);
        // Hands over the whole form, not just the emblem, so that the other input travels along.
        ClanEmblemWindowParameters.Open(new ClanEmblemWindowParameters(_form.Data, Window.ClanWindow), withHide: Window.ClanWindow);
    }

    async Task Create()
    {
        if (ClansWindowController.LocalLock) return;
        // Checked before the lock is taken, so this return has nothing to release.
        if (_form.ClanName == "")
        {
            _form.AskForName();
            return;
        }
        ClansWindowController.LocalLock = true;
        _createButton.ShowSpinner();
        try
        {
            // The connection is checked first; the form check is skipped without one.
            if (!await SystemController.ServerController.CheckInetAndShowWindowAsync(Window.ClanWindow, Window.ClanWindow) || !await _form.Check()) return;
            // Another clan may have accepted the player in the meantime.
            if (await Clans.CheckClan(withNotification: true) == ClanCheckResult.Added) SystemController.ViewManager.Hide(Window.ClanWindow);
            else if (Price is { } price && !SystemController.User.money.EnoughMoney(price.getPrice())) BuyCoins();
            else await Found();
        }
        finally
        {
            // The lock belongs to the window and the spinner to this tab, so each is released only
            // if its owner is still there. This also runs after the early return above.
            if (ClansWindowController.UiActive())
            {
                ClansWindowController.LocalLock = false;
                if (Exists) _createButton.HideSpinner();
            }
        }
    }

    async Task Found()
    {
        // The player's name is settled before the clan is requested.
        await Features.Get<ProfileController>().AskForName();
        // Has three results: true for founded, false for refused, and null when no answer came.
        // The last two get different texts, since without an answer the outcome is unknown.
        bool? isFounded = await Clans.CreateClan(_form.ClanName, _form.Description, _form.Level, _form.Type, _form.Emblem);
        if (isFounded == true) ShowNewClan();
        else if (UiActive()) _form.Say(isFounded == false ? "clan_create_refused" : "clan_create_unanswered");
    }

    void BuyCoins()
    {
        if (!UiActive()) return;
        // Saved before the bank replaces this window, so that OnActive can restore the input on
        // return.
        SaveData(_form.Data);
        Features.Get<BankController>().Open(new BankOpenParameters(Clans.BankWindowCallback, Clans.BankWindowClose), Window.ClanWindow);
    }

    void ShowNewClan()
    {
        Clans.SendStatistic(Statistic, "create_clan", str1: nameof(ClanWindowTabs.CreateClanTab));
        // The old state is cleared before the tabs are rebuilt for the new membership.
        ClansWindowController.ClearState();
        ClansWindowController.UpdateTabs();
    }
}
