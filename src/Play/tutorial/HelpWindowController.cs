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

/// <summary>Explains a feature. A tap anywhere closes it.</summary>
public class HelpWindowController : BaseUIController<HelpEventWindowParameters>, IPointerClick, ITutorialWindowTarget
{
    [Bound] Button _closeButton;
    HelpEventWindowParameters _currentParameters = null!;

    /// <summary>Explains what a window is about, and leads back to it.</summary>
    /// <param name="startsLevel">It leads on to the next level instead.</param>
    /// <param name="comeBack">Opens that window again, in place of the one that it is given; null when a plain request is enough.</param>
    public static void Open(Window help, Window from, bool startsLevel = false, Action<Window>? comeBack = null) =>
        SystemController.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            help, new HelpEventWindowParameters(help, from, startsLevel, NeedOpenWindowOnClose: true, comeBack), withHide: from);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!LocalLock) Leave();
    }

    /// <summary>There is nothing else to point at.</summary>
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

    void Leave()
    {
        Report("close");
        var (window, from, startsLevel, isFollowed, comeBack) = _currentParameters;
        ClosedCallbackReceiver?.OnWindowClosed(window, true);
        if (isFollowed && !startsLevel && comeBack != null) comeBack(window);
        else if (isFollowed && !startsLevel) SystemController.ViewManager.Show(from, withHide: window);
        else SystemController.ViewManager.Hide(window);
        if (isFollowed && startsLevel) Features.Get<StartPlayController>().TryStartMatch3().Forget();
    }

    protected virtual void Report(string action) => StatisticController.SendActionsEvent("event_help", action, _currentParameters.ThisWindow.ToString());
}
