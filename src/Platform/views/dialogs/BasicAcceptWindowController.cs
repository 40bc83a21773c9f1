/*
 * Shows a question with two buttons and reports showing, answer and hiding under the action name
 * given in the arguments. Yes closes the window and then runs the caller's action, while No only
 * closes it.
 */
using analytics;
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace views.dialogs;

/// <summary>Asks a yes-or-no question. Declining returns to the previous window.</summary>
public sealed class BasicAcceptWindowController : BaseUIController<BasicSaleAcceptWindowArgs>
{
    [Bound] Label? _title, _text;
    [Bound] Button _yesButton, _noButton;
    BasicSaleAcceptWindowArgs _args = new();

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(BasicSaleAcceptWindowArgs? args)
    {
        // Without arguments the defaults apply: the view's own texts, and a Yes that runs no
        // action.
        _args = args ?? new BasicSaleAcceptWindowArgs();
        Report("show");
        _yesButton.Clicked.Set(SayYes);
        _noButton.Clicked.Set(SayNo);
        if (_args.MainText != "" && _text != null) _text.Text = _args.MainText;
        if (_args.HeaderText != "" && _title != null) _title.Text = _args.HeaderText;
    }

    void SayYes()
    {
        Report("yes");
        // The close is requested first, so whatever OnYesTap opens is requested after it.
        CloseToGoOn();
        _args.OnYesTap?.Invoke();
    }

    void SayNo()
    {
        Report("no");
        Close();
    }

    void Report(string action) => StatisticController.SendActionsEvent(_args.StatisticsActionName, action, _args.StatisticsId);
}
