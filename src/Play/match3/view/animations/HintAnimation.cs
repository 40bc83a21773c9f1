using engine;
using engine.draw;
using match3.model;

namespace match3.view.animations;

/// <summary>Lets the pieces of a possible match glow. Takes the same time at any speed of the game.</summary>
sealed class HintAnimation(Action<bool> lift) : TwoBeatAnimation
{
    WorldSprite? _glow;

    public void Play(WorldSprite glow)
    {
        _glow = glow;
        Start(GameFieldConfig.TOTAL_HINT_TIME);
    }

    public override void Update(float seconds) => base.Update(Engine.Current.Clock.UnscaledDelta);

    protected override void Show(float t) => _glow!.Fade(Beat(t * Duration));

    protected override void Finish()
    {
        _glow!.Fade(0);
        lift(false);
    }
}
