using System.Numerics;
using engine.animation.elements;
using engine.scene;

namespace match3.view;

/// <summary>
/// An obstacle with a view of its own, placed at its first cell. Its animations have the same names everywhere: "tap", "hit"
/// and "destroy".
/// </summary>
public abstract class ObstacleViewController : Component
{
    [Bound] ClipPlayer _clipPlayer;

    public void SetPosition(Vector3 position) => Node.Place(position);

    public virtual void ShowTapAnimation() => Play("tap");

    protected void Play(string animation) => _clipPlayer.Play(animation);
}
