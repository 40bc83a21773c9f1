using engine;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A shine that regularly runs over a picture, at the same time on the whole board.</summary>
public sealed class FlareController : Component
{
    /// <summary>Only draws the shine, in the shape of the mask.</summary>
    [Bound] WorldSprite _worldSprite;

    [Bound] float _moveTime = 0.9f, _moveDelay = 3.1f;

    /// <summary>Sets the shape of the shine, or null for none.</summary>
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
