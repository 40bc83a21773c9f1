/*
 * Puts the event's current coin factor into the help text before the inherited window opens; when
 * no moneybox event is found, the label keeps the text it already had.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.text;
using tutorial;

namespace events.moneybox;

/// <summary>Explains the piggy bank and its factor for coins.</summary>
public sealed class MoneyboxHelpWindowController : HelpWindowController
{
    [Bound] Label _description;

    public override Task Show()
    {
        if (Features.Find<MoneyboxEventController>() is { Proto.MoneyMultiplier: var multiplier })
            _description.Text = string.Format(CultureInfo.InvariantCulture, ScriptLocalization.Moneybox_info_window_description, multiplier);
        return base.Show();
    }
}
