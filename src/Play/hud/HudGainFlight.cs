using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using model.config;
using sound;
using views;

namespace hud;

/// <summary>Something that a level has brought: it pops up in a row with others, rests for a moment and flies to its icon.</summary>
public sealed class HudGainFlight : BaseViewCoreController
{
    const float PopTime = 0.35f, RestTime = 0.45f, FlyTime = 0.55f, BounceTime = 0.4f, LandedScale = 0.45f, PlaceWidth = 220;

    /// <summary>Seconds of a flight without a counter.</summary>
    public const float Duration = PopTime + RestTime + FlyTime;

    /// <summary>Seconds after the sticker's arrival at which the number changes, and seconds for which the result is shown.</summary>
    const float RaiseTime = 0.733f, RaisedTime = 0.3f;

    static readonly Vector2 Origin = new(0, -60), Bend = new(120, 260);

    [Bound] Image _icon;
    [Bound] Label _count;

    /// <summary>Shown when the points of the level were multiplied.</summary>
    [Bound] HudMTSticker _sticker;

    Sequence _flight = null!;
    Sequence? _stickerTexts;

    /// <summary>Completes when the icon has received it.</summary>
    public Task Landed { get; private set; } = Task.CompletedTask;

    /// <param name="multiplier">Factor that is already included in the count.</param>
    /// <returns>Null if the view is missing.</returns>
    public static HudGainFlight? Start(HudGain gain, Node icon, int multiplier = 1)
    {
        var flight = SystemController.ResourceManager.InstantiatePrefabByName<HudGainFlight>(
            nameof(HudGainFlight), ResourceGroup.gui, SystemController.ViewManager.Canvas);
        flight?.Fly(gain, icon, multiplier);
        return flight;
    }

    public void SetSpeed(float speed)
    {
        _flight.TimeScale = _sticker.Animation.State.TimeScale = speed;
        _stickerTexts?.TimeScale = speed;
    }

    void Fly(HudGain gain, Node icon, int multiplier)
    {
        _icon.Sprite = SystemController.ResourceManager.GetSpriteByName(gain.Sprite, gain.Group);
        bool isMultiplied = multiplier > 1 && gain.Count >= multiplier;
        ShowCount(isMultiplied ? gain.Count / multiplier : gain.Count);
        Node.LocalPosition = Origin + new Vector2(Features.Get<HUDMagicTimeController>().PlaceInRow * PlaceWidth, 0);
        var goal = Node.Parent!.ToLocal(icon.Position);
        double departure = PopTime + (isMultiplied ? RaiseTime + RaisedTime : RestTime);
        _flight = new Sequence().WithTarget(Node)
            .Insert(0, Node.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack))
            .Insert(departure, Node.Follow(start => TweenPath.Bezier(start, goal, start + Bend, goal + Bend), FlyTime).WithEase(Ease.InQuad))
            .Insert(departure, Node.TweenScale(LandedScale, FlyTime).WithEase(Ease.InQuad))
            .InsertCall(departure + FlyTime, () => Land(gain.Landing))
            .Insert(departure + FlyTime, icon.PunchScale(new Vector2(0.18f), BounceTime, vibrato: 2));
        if (isMultiplied)
            _flight.InsertCall(PopTime, () => ShowSticker(multiplier))
                .InsertCall(PopTime + RaiseTime, () => ShowCount(gain.Count))
                .Insert(PopTime + RaiseTime, _count.Node.PunchScale(new Vector2(0.4f), RaisedTime, vibrato: 2));
        Landed = End();
    }

    void ShowCount(int count) => _count.Text = count > 0 ? "+" + LocalizationManager.FormatNumber(count) : "";

    void ShowSticker(int multiplier)
    {
        _sticker.Node.ActiveSelf = true;
        _stickerTexts = _sticker.EnableAnimation(multiplier);
        _stickerTexts.TimeScale = _flight.TimeScale;
    }

    void Land(AudioClipType sound)
    {
        SoundManager.Play(sound);
        Node.ActiveSelf = false;
    }

    async Task End()
    {
        await _flight.Done;
        if (Exists) Node.Destroy();
    }
}
