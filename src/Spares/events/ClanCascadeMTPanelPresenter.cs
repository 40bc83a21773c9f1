/*
 * Writes a count into a label with the invariant culture, so the device's language does not affect
 * the digits, and exposes the canvas group.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui;
using views;

namespace spares.events;

/// <summary>Shows the number of wishing stars.</summary>
public sealed class ClanCascadeMTPanelPresenter : BaseUIController
{
    [Bound] Label _value;

    public CanvasGroup? Canvas => CanvasGroup;

    public void SetValue(int value) => _value.Text = value.ToString(CultureInfo.InvariantCulture);
}
