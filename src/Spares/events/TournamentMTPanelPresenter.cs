/*
 * Fills a label with the tournament points of the last level once, when the links are prepared,
 * and exposes its parts to callers.
 */
using System.Globalization;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui;
using events.tournament;
using views;

namespace spares.events;

/// <summary>Shows the points that the last level has brought.</summary>
public sealed class TournamentMTPanelPresenter : BaseUIController
{
    [field: Bound] public Label Value { get; private set; } = null!;
    [field: Bound] public Image Image { get; private set; } = null!;

    public CanvasGroup? Canvas => CanvasGroup;

    /// <summary>
    /// Without a tournament controller the lookup gives null, and the label shows 0 instead of
    /// failing.
    /// </summary>
    protected override void PrepareLinks() =>
        Value.Text = (Features.Find<TournamentEventController>()?.Data.lastLevelCollectedGoals ?? 0)
            .ToString(CultureInfo.InvariantCulture);
}
