/*
 * Draws the share of the maximum score and the player's place from the race data. Updates normally
 * copy the current score to iconPos, but the old value stays while the race meets its HudMT
 * conditions, until AnimateHudMT moves the bar to the new score. During that animation _isArriving
 * stops the updates from setting the bar directly.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using hud;
using model.events.server;
using views.kit.progress;

namespace events.race;

/// <summary>The icon of the regatta. During a race it shows the progress of the player's boat, and its place.</summary>
public sealed class RaceEventButtonPresenter : EventIconPresenter
{
    const float ProgressTime = 0.5f;

    [Bound] VisualProgressAnimator _visualProgressAnimator;
    [Bound] Node _placeObject;
    [Bound] Label _placeValue;

    bool _isArriving;

    RaceEventController Race => (RaceEventController)Source.Owner;
    /// <summary>
    /// Cast before dividing, so that 3 of 10 gives 0.3 and not 0.
    /// </summary>
    float Progress => (float)Race.Data.iconPos / Race.Proto.maxScore;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        ShowRace();
    }

    public override async Task AnimateHudMT()
    {
        _isArriving = true;
        await base.AnimateHudMT();
        Race.Data.iconPos = Race.User?.Score ?? 0;
        // The icon may have disappeared during the awaited base animation, so this is checked
        // before the bar moves.
        if (Exists) await _visualProgressAnimator.DoProgress(Progress, ProgressTime).Done;
        _isArriving = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Source != null && !_isArriving) ShowRace();
    }

    void ShowRace()
    {
        // The result of the last level has not visibly arrived yet.
        if (!Race.MeetsHudMTConditions()) Race.Data.iconPos = Race.User?.Score ?? 0;
        _visualProgressAnimator.SetProgress(Progress);
        bool isRacing = Race.Data.raceState == RaceState.Race && Race.User != null;
        _placeObject.ActiveSelf = _visualProgressAnimator.Node.ActiveSelf = isRacing;
        // Positions count from zero, so the leader's 0 is shown as 1.
        if (isRacing) _placeValue.Text = (Race.User!.Position + 1).ToString(CultureInfo.InvariantCulture);
    }
}
