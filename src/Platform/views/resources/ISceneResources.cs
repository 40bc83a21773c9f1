using model.config;

namespace views.resources;

/// <summary>Keeps in memory what a scene needs.</summary>
public interface ISceneResources
{
    /// <param name="scene">The scene being entered.</param>
    Task Load(Scene scene);

    /// <param name="nextScene">What stays for it is not given back.</param>
    void Release(Scene nextScene);
}
