/*
 * Tells the player about one change to their membership. The notice type picks three things at
 * once: the word for statistics, the ending of the translation key and the sign to show.
 * HandleArguments stores the word in _kind, and each later report, from a button or from hiding,
 * sends it along.
 */
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using views;

namespace clans;

/// <summary>Notifies the player of a change that others have made to their membership.</summary>
public sealed class ClansOutOffWindowController : BaseUIController<ClansOutOffWindowParams>
{
    /// <summary>
    /// Both buttons go through Leave, which reports which of them was used before it closes the
    /// window.
    /// </summary>
    const string Statistic = "clans_notification";

    [Bound] Label _text;
    [Bound] Button _closeButton, _okButton;
    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] Node _check, _defeat, _rise, _decrease;
    string _kind = "";

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(ClansOutOffWindowParams? argument)
    {
        if (argument is not var (clan, emblem, notice)) return;
        (_kind, string term, var sign) = notice switch
        {
            ClanNotificationType.Kick => ("kick", "out", _defeat),
            ClanNotificationType.Join => ("join", "in", _check),
            ClanNotificationType.Rise => ("make_vice", "deputy", _rise),
            ClanNotificationType.RiseLead => ("make_leader", "lead", _rise),
            _ => ("downgrade", "downgrade", _decrease),
        };
        // Needs _kind from the switch above. For RiseLead it sends "make_leader", the text key
        // ends in "lead", and _rise is the sign.
        Report("show");
        _text.Text = LocalizationManager.GetTranslation($"clan_notification_win_text_{term}").Replace("{}", clan);
        _emblemComponent.Init(emblem);
        // Only the chosen sign is switched on. The others are not switched off here, so they have
        // to be inactive beforehand.
        sign.ActiveSelf = true;
    }

    protected override void PrepareLinks()
    {
        _okButton.Clicked.Add(() => Leave("ok"));
        _closeButton.Clicked.Add(() => Leave("close"));
    }

    void Leave(string action)
    {
        Report(action);
        Close();
    }

    void Report(string action) => Features.Get<ClansController>().SendStatistic(Statistic, action, str8: _kind);
}
