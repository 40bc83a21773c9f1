/*
 * Numbers the stars from 0 and redraws all of them on each tap. Rate lights every star up to and
 * including the given one, so the initial 2 lights three.
 */
using engine.draw;
using engine.scene;
using spares.hud;

namespace gallery.kit;

/// <summary>Lights all stars up to the one that is tapped.</summary>
sealed class StarRating : Component
{
    [Bound] RateUsStarPresenter[] _stars;
    [Bound] Sprite _lit, _dark;

    protected override void OnFirstFrame()
    {
        foreach (var (i, star) in _stars.Index())
        {
            star.Init(i);
            star.StarClick += Rate;
        }
        Rate(2);
    }

    void Rate(int last)
    {
        foreach (var (i, star) in _stars.Index()) star.ChangeSprite(i <= last ? _lit : _dark);
    }
}
