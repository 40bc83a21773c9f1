using engine.scene;
using engine.ui.controls;

namespace clans.chat;

/// <summary>Lets the player complain about what a member has written.</summary>
public sealed class ClanReportTooltip : ClanTooltip
{
    [Bound] Button _reportButton;
    Action? _report;

    /// <param name="report">Done when the player complains.</param>
    public void Open(Node message, Action report)
    {
        _report = report;
        OpenAt(message);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _reportButton.Clicked.Add(() => _report?.Invoke());
    }
}
