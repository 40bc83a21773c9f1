/*
 * Puts a question from the caller to the player and runs the callback that fits the answer.
 * HandleArguments keeps the parameters and sets the text and colours; OkClick then checks the
 * connection and awaits OkAction, while NoClick serves both the refusal and the close button.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using views;
using views.colors;
using views.dialogs;

namespace clans;

/// <summary>Asks the player to confirm a change in a clan.</summary>
public sealed class ClanAcceptWindowController : BaseUIController<ClanAcceptWindowParameters>
{
    [Bound] Button _okButton, _noButton, _closeButton;
    [Bound] ColorableButton _okColors, _noColors;
    [Bound] Label _descText;
    ClanAcceptWindowParameters? _parameters;

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(ClanAcceptWindowParameters? argument)
    {
        _parameters = argument;
        Report("show");
        _descText.Text = argument?.Text ?? "";
        // Pink marks a dangerous agreement and green moves to the refusal. Otherwise, also without
        // parameters, agreeing is green and refusing orange.
        bool isDangerous = argument is { SwapButtonColors: true };
        _okColors.SetColor(isDangerous ? ColorCode.Pink : ColorCode.Green);
        _noColors.SetColor(isDangerous ? ColorCode.Green : ColorCode.Orange);
    }

    protected override void PrepareLinks()
    {
        _okButton.Clicked.Add(() => OkClick().Forget());
        _noButton.Clicked.Add(NoClick);
        _closeButton.Clicked.Add(NoClick);
    }

    async Task OkClick()
    {
        if (LocalLock) return;
        // Set before the first await, so a second tap during the check or the action returns at
        // once.
        LocalLock = true;
        if (!await SystemController.ServerController.CheckInternetAsync())
        {
            // OkAction is not run without a connection; NoAction is handed to the message instead.
            ConnectionCheck.ShowNoInternet(
                ThisWindow, _parameters?.Offline ?? Window.ClanWindow, new NoInternetWindowParameter { Action = _parameters?.NoAction });
            return;
        }
        Report("yes");
        try
        {
            if (_parameters != null) await _parameters.OkAction();
        }
        finally
        {
            // Runs even if OkAction throws, so a failed action does not leave the question open.
            Close();
        }
    }

    void NoClick()
    {
        Report("no");
        _parameters?.NoAction();
        Close();
    }

    void Report(string action) =>
        Features.Get<ClansController>().SendStatistic(
            "clans_confirm", action, str7: _parameters?.UserId ?? "", str8: _parameters?.Action.ToString() ?? "");
}
