/*
 * Shows a gain as a picture with a count that pops up, rests, and flies along a curve into an
 * icon. Start makes the view and hands it to Fly, which builds one sequence for the whole way.
 * That sequence calls Land on arrival, and End waits for it to finish before the node is
 * destroyed. SetSpeed and Landed both rest on the sequence, so they mean something only after Fly
 * has run.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using game.events;
using model.config;
using sound;
using views;

namespace ui.hud;

/// <summary>Something that a level has brought: it pops up in the middle of the screen, is seen for a moment and flies to its icon.</summary>
public sealed class HudGainFlight : BaseViewCoreController
{
    const float PopTime = 0.35f, RestTime = 0.25f, FlyTime = 0.55f, BounceTime = 0.4f, LandedScale = 0.45f;

    static readonly Vector2 Origin = new(0, -60), Bend = new(120, 260);

    [Bound] Image _icon;
    [Bound] Label _count;
    Sequence _flight = null!;

    /// <summary>Ends when the icon has taken it in.</summary>
    public Task Landed { get; private set; } = Task.CompletedTask;

    /// <returns>Null when there is no view for it.</returns>
    public static HudGainFlight? Start(HudGain gain, Node icon)
    {
        var flight = SystemController.ResourceManager.InstantiatePrefabByName<HudGainFlight>(nameof(HudGainFlight), ResourceGroup.gui, SystemController.ViewManager.Canvas);
        flight?.Fly(gain, icon);
        return flight;
    }

    public void SetSpeed(float speed) => _flight.TimeScale = speed;

    void Fly(HudGain gain, Node icon)
    {
        _icon.Sprite = SystemController.ResourceManager.GetSpriteByName(gain.Sprite, gain.Group);
        // A count of zero or less leaves the label empty, so only the picture flies.
        _count.Text = gain.Count > 0 ? string.Create(CultureInfo.InvariantCulture, $"+{gain.Count}") : "";
        Node.LocalPosition = Origin;
        // The goal is in the parent's space, as Origin is, so both ends of the curve are measured
        // alike.
        var goal = Node.Parent!.ToLocal(icon.Position);
        // At normal speed it departs at 0.35 + 0.25 = 0.6 s, lands at 1.15 s, and the icon's
        // bounce ends at 1.55 s.
        double departure = PopTime + RestTime;
        _flight = new Sequence().WithTarget(Node)
            .Insert(0, Node.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack))
            .Insert(departure, Node.Follow(start => TweenPath.Bezier(start, goal, start + Bend, goal + Bend), FlyTime).WithEase(Ease.InQuad))
            .Insert(departure, Node.TweenScale(LandedScale, FlyTime).WithEase(Ease.InQuad))
            .InsertCall(departure + FlyTime, Land)
            .Insert(departure + FlyTime, icon.PunchScale(new Vector2(0.18f), BounceTime, vibrato: 2));
        // Has to follow the assignment of _flight, which End reads at once. Landed therefore ends
        // after the icon's bounce, not at the touch.
        Landed = End();
    }

    void Land()
    {
        SoundManager.Play(AudioClipType.GoalScore);
        // Only hidden here, because the sequence is tied to this node and still has the icon's
        // bounce to play. End destroys it afterwards.
        Node.ActiveSelf = false;
    }

    async Task End()
    {
        await _flight.Done;
        if (Exists) Node.Destroy();
    }
}
