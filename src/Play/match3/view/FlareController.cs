using engine;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A shine that runs over a picture from time to time, over all of the board at once.</summary>
public sealed class FlareController : Component
{
    /// <summary>Draws nothing but the shine, in the shape of the mask.</summary>
    [Bound] WorldSprite _worldSprite;

    [Bound] float _moveTime = 0.9f, _moveDelay = 3.1f;

    /// <summary>The shape that shines; null for no shine.</summary>
    public void SetMask(Sprite? mask)
    {
        _worldSprite.Show(mask);
        Enabled = mask != null;
    }

    protected override void OnUpdate()
    {
        double round = Engine.Current.Clock.Time % (_moveDelay + _moveTime);
        _worldSprite.Material?.Set("_FlarePosition", Math.Clamp((float)(round - _moveDelay) / _moveTime, 0, 1));
    }
}
