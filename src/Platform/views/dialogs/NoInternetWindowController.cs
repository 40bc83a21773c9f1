/*
 * Wires two buttons around one connection check. A retry asks the server controller, and only a
 * positive answer runs OnRetry and then either closes the window or runs Action and leaves through
 * CloseToGoOn. After a negative answer the window stays, ready for another retry. Giving up runs
 * no callback.
 */
using analytics;
using engine.scene;
using engine.tasks;
using engine.ui;
using engine.ui.controls;
using model.config;

namespace views.dialogs;

/// <summary>Tells the player that a feature needs the servers, which cannot be reached.</summary>
public sealed class NoInternetWindowController : BaseUIController<NoInternetWindowParameter>
{
    const string Category = "connection";

    [Bound] Button _retryButton, _closeButton;
    [Bound] CanvasGroup _background;
    NoInternetWindowParameter _parameter = new();

    protected override void HandleArguments(NoInternetWindowParameter? parameter)
    {
        // A missing parameter counts as one without callbacks that hides the background, so a
        // successful retry just closes.
        _parameter = parameter ?? new NoInternetWindowParameter { EnableWinBackground = true };
        if (_parameter.EnableWinBackground) _background.Alpha = 1;
        _retryButton.Clicked.Set(() => TryAgain().Forget());
        _closeButton.Clicked.Set(GiveUp);
        // During the start, there is nothing to return to.
        _closeButton.Node.ActiveSelf = ThisWindow != Window.Empty;
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(Category, action);

    async Task TryAgain()
    {
        ReportAction("retry");
        _retryButton.Interactable = false;
        bool isOnline = await SystemController.ServerController.CheckInternetAsync();
        // The window can go away during the check, and then neither the button nor the callbacks
        // may be touched.
        if (!Exists || HideInProcess) return;
        _retryButton.Interactable = true;
        if (!isOnline) return;
        _parameter.OnRetry?.Invoke();
        if (_parameter.Action == null) Close();
        else
        {
            _parameter.Action();
            CloseToGoOn();
        }
    }

    void GiveUp()
    {
        ReportAction("close");
        Close();
    }
}
