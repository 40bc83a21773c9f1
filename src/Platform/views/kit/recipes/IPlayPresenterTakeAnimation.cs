using engine.scene;

namespace views.kit.recipes;

/// <summary>Animates how a present is taken from it.</summary>
public interface IPlayPresenterTakeAnimation
{
    /// <param name="animationDuration">Seconds until the present is gone.</param>
    void PlayCollectAnimation(Node? vfxToPlay, out float animationDuration);
}
