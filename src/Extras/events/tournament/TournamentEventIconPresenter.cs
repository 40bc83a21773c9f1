using System.Globalization;
using engine.scene;
using engine.text;
using engine.tweens;
using events.server;
using hud;
using views.texts;

namespace events.tournament;

/// <summary>The icon of a competition. It animates changes of the player's place.</summary>
public class TournamentEventIconPresenter : EventIconPresenter
{
    const float CountTime = 1;

    [Bound] Node _placeObject;
    [Bound] Label _placeValue;

    protected ICompetitiveEventController Competition => (ICompetitiveEventController)Source.Owner;

    /// <summary>Whether the player has a place to show.</summary>
    protected virtual bool HasPlace => Competition.User is { Score: > 0 };

    public override void Init(HudIcon source)
    {
        base.Init(source);
        ShowPlace(Competition.ShownPlace);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // First show the points of the last level.
        if (Source != null && HasPlace && !WillGain && Competition.User!.Index + 1 != Competition.ShownPlace) CountToPlace(Competition.User.Index + 1);
    }

    /// <summary>Shows "results" after a session, although the event continues.</summary>
    protected override TimeLeft GetTime(long left) =>
        Competition.WaitsForResult ? TimeLeft.Say(Competition.MainEventTimesLeftText())
        : Competition is ISessionEventController ? TimeLeft.Of(left, Competition.MainEventTimesLeftText)
        : base.GetTime(left);

    void CountToPlace(int place)
    {
        int before = Competition.ShownPlace;
        Competition.ShownPlace = place;
        if (before == 0) ShowPlace(place);
        else To.Value(() => before, value => ShowPlace((int)MathF.Round(value)), place, CountTime).WithTarget(this);
    }

    void ShowPlace(int place)
    {
        _placeObject.ActiveSelf = place > 0;
        _placeValue.Text = place.ToString(CultureInfo.InvariantCulture);
    }
}
