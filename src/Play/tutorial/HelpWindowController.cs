using analytics;
using core;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using level;
using model.config;
using views;

namespace tutorial;

/// <summary>Explains a feature. Closes on any tap.</summary>
public class HelpWindowController : BaseUIController<HelpEventWindowParameters>, IPointerClick, ITutorialWindowTarget
{
    [Bound] Button _closeButton;
    HelpEventWindowParameters _currentParameters = null!;

    /// <summary>Opens the help of a window, and returns to the window afterwards.</summary>
    /// <param name="startsLevel">Whether to continue with the next level instead.</param>
    public static void Open(Window help, Window from, bool startsLevel = false) =>
        SystemController.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            help, new HelpEventWindowParameters(help, startsLevel), withHide: from, leadsTo: from);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!LocalLock) Leave();
    }

    /// <summary>Returns the whole window for every name.</summary>
    public Node? GetTutorialElement(string elementName) => Node;

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(HelpEventWindowParameters? argument)
    {
        _currentParameters = argument ?? new HelpEventWindowParameters(ThisWindow);
        _closeButton.Clicked.Add(Leave);
        Report("show");
    }

    protected virtual void Report(string action) => StatisticController.SendActionsEvent("event_help", action, _currentParameters.ThisWindow.ToString());

    void Leave()
    {
        Report("close");
        TellReceiver();
        if (!_currentParameters.OpenStartMatch3onClose)
        {
            Close();
            return;
        }
        CloseToGoOn();
        Features.Get<StartPlayController>().TryStartMatch3().Forget();
    }
}
