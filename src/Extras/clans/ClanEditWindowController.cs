/*
 * Edits the current clan through a shared form whose input is kept as tab data under
 * CreateClanTabController. Show restores the form from that data, and ChangeEmblem and Save store
 * it before another window can take over. Save validates and sends the changes, while Cancel
 * discards them; both normally end in ShowClan, which clears the data and returns to the clan.
 */
using clans.tabs;
using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using model.user;
using views;
using views.colors;

namespace clans;

/// <summary>Lets the leader change the clan's name, description and requirements.</summary>
public sealed class ClanEditWindowController : BaseUIController
{
    const string Statistic = "clans_edit";

    [Bound] ClanForm _form;
    [Bound] ClanButton _editButton;
    [Bound] Button _cancelButton, _closeButton;
    [Bound] ColorableButton _colors;

    static ClansController Clans => Features.Get<ClansController>();

    public override Task Show()
    {
        var data = Clans.GetTabData<CreateClanTabData>(typeof(CreateClanTabController));
        // The name and description come from the clan being viewed, or from the player's own clan
        // data if none is set.
        if (Clans.CurrentClan is { } clan) _form.Restore(data, clan.Name, clan.Description);
        else _form.Restore(data, SystemController.User.clansData?.Name, SystemController.User.clansData?.Description);
        ShowState();
        return base.Show();
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(Cancel);
        _cancelButton.Clicked.Add(Cancel);
        _editButton.Button.Clicked.Add(() => Save().Forget());
        _form.StateChanged += ShowState;
        _form.EmblemClicked += ChangeEmblem;
    }

    protected override void ReportAction(string action) => Clans.SendStatistic(Statistic, action);

    /// <summary>Makes the button grey while something is missing. A tap then explains what.</summary>
    void ShowState() => _colors.SetColor(_form.IsApproved ? ColorCode.Green : ColorCode.Gray);

    void ChangeEmblem()
    {
        Clans.SendStatistic(Statistic, "change_emblem", str5: _form.Emblem);
        // Show reads the tab data when this window opens again, so unsaved input would be lost
        // without this.
        Clans.SaveTabData(typeof(CreateClanTabController), _form.Data);
        ClanEmblemWindowParameters.Open(new ClanEmblemWindowParameters(_form.Data, Window.ClanEditWindow), withHide: ThisWindow);
    }

    async Task Save()
    {
        if (LocalLock) return;
        // Checked before the lock is taken, so returning here leaves the window ready for another
        // attempt.
        if (_form.ClanName == "")
        {
            _form.AskForName();
            return;
        }
        LocalLock = true;
        _editButton.ShowSpinner();
        try
        {
            // Saves the input, so that it is still there after the message about a lost connection.
            Clans.SaveTabData(typeof(CreateClanTabController), _form.Data);
            // The form is checked only with a connection, and nothing is sent unless both checks
            // pass. Returning here still runs the finally block, which unlocks the button.
            if (!await SystemController.ServerController.CheckInetAndShowWindowAsync(ThisWindow, ThisWindow) || !await _form.Check()) return;
            if (await Clans.EditClan(_form.ClanName, _form.Description, _form.Level, _form.Type, _form.Emblem)) ShowClan();
            else if (UiActive()) _form.Say("clan_join_refused");
        }
        finally
        {
            // After a successful save another window has been opened, so the lock and spinner are
            // reset only while this one is still active.
            if (UiActive())
            {
                LocalLock = false;
                _editButton.HideSpinner();
            }
        }
    }

    void Cancel()
    {
        ReportAction("close");
        // Cleared before the connection check, because ShowClan does not run if that fails and the
        // discarded input would remain.
        Clans.ClearTabData(typeof(CreateClanTabController));
        if (SystemController.ServerController.CheckInetAndShowWindow(ThisWindow, Window.ClanWindow)) ShowClan();
    }

    void ShowClan()
    {
        Clans.ClearTabData(typeof(CreateClanTabController));
        // MyClanTab makes the clan's window treat it as the player's own. That window draws this
        // model first and then loads the clan by its id.
        if (Clans.CurrentClan is { } clan) ClanAboutWindowParams.Open(new ClanAboutWindowParams(clan, ClanWindowTabs.MyClanTab), withHide: ThisWindow);
        else ClansWindowController.Open(fromMeta: false, withHide: ThisWindow);
    }
}
