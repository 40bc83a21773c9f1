using analytics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using model.user;
using views;
using views.dialogs;

namespace account;

/// <summary>Shows two states of the game. The player continues with one; the other is kept as a file until the next choice.</summary>
public sealed class StateConflictWindowController : BaseUIController<StateConflictWindowParams>
{
    const string Category = "save_conflict";

    [Bound] Button _deviceButton, _serverButton;
    [Bound] StateCard _deviceCard, _serverCard;
    [Bound] Label _serverTime;
    StateConflictWindowParams? _argument;
    UserData? _serverState;

    static UserData User => SystemController.User;

    public override Task Hide()
    {
        StatisticController.SendActionsEvent(Category, "hide");
        return base.Hide();
    }

    protected override void HandleArguments(StateConflictWindowParams? argument)
    {
        _argument = argument;
        StatisticController.SendActionsEvent(Category, "show");
        _deviceButton.Clicked.Set(ChooseDevice);
        _serverButton.Clicked.Set(ChooseServer);
        _deviceCard.Show(User);
        var server = new StateConflictGUIController(argument?.States ?? []).GetServerState();
        _serverCard.Node.ActiveSelf = server != null;
        if (server != null) ShowServer(server);
    }

    void ShowServer(UserData state)
    {
        _serverState = state;
        _serverCard.Show(state);
        _serverTime.Text = $"{ScriptLocalization.connect_conflict_server_time}\n{TimeUtility.FormatMillisecondsToDayTime(state.saveTime)}";
    }

    static void Report(string action) => StatisticController.SendActionsEvent(
        Category, action, User.MaxCompletedMatch3Level, User.money.GetValue(MoneyData.Types.Hard), User.stars.GetValue());

    void ChooseDevice()
    {
        // Without another state, there is nothing to decide.
        if (_serverState is not { } state) Close();
        else if (state.MaxCompletedMatch3Level > User.MaxCompletedMatch3Level)
            Confirm(ScriptLocalization.keep_progress_confirm_codeword, () => KeepDevice(state).Forget());
        else KeepDevice(state).Forget();
    }

    async Task KeepDevice(UserData other)
    {
        LocalLock = true;
        // The player must know what they give up.
        if (await StateConflictGUIController.AskAgain() is { } newest && !StateCard.LookSame(newest, other))
        {
            ShowServer(newest);
            LocalLock = false;
            return;
        }
        bool isTaken = await StateConflictGUIController.SelectDeviceState(other);
        LocalLock = false;
        if (isTaken)
        {
            Report("choose_client");
            Log.Info("Conflict resolve");
            Close();
            return;
        }
        ShowNoInternet();
    }

    void ChooseServer()
    {
        if (_serverState is not { } state) Close();
        else Confirm(ScriptLocalization.load_progress_confirm_codeword, () => Restart(state));
    }

    /// <summary>Lets the player type a word before they give up a game.</summary>
    static void Confirm(string word, Action onConfirmed) => SystemController.ViewManager.Show<PrintConfirmWindowController, PrintConfirmWindowModel>(
        UiPanel.PrintConfirmWindow, new PrintConfirmWindowModel { AcceptWord = word, OnOK = onConfirmed });

    /// <summary>The window stays until the restart replaces it. Otherwise the player could start a level, or see other news, in the meantime.</summary>
    void Restart(UserData state)
    {
        LocalLock = true;
        Report("choose_server");
        StateConflictGUIController.SelectServerState(state, _argument?.ServiceType ?? ServiceType.None).Forget();
    }
}
