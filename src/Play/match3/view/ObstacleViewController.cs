using System.Numerics;
using engine.animation.elements;
using engine.scene;

namespace match3.view;

/// <summary>
/// An obstacle with its own view, placed at its first cell. The animations have the same names in all views: "tap", "hit" and "destroy".
/// </summary>
public abstract class ObstacleViewController : Component
{
    [Bound] ClipPlayer _clipPlayer;

    public void SetPosition(Vector3 position) => Node.Place(position);

    public virtual void ShowTapAnimation() => Play("tap");

    protected void Play(string animation) => _clipPlayer.Play(animation);
}
