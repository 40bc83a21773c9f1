using model.config;

namespace views.resources;

/// <summary>Keeps the content of a scene in memory.</summary>
public interface ISceneResources
{
    /// <param name="scene">The scene that is being entered.</param>
    Task Load(Scene scene);

    /// <param name="nextScene">Content that this scene needs is not released.</param>
    void Release(Scene nextScene);
}
