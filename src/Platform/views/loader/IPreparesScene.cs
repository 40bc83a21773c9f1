using model.config;

namespace views.loader;

/// <summary>A feature with work to do behind the loading screen, when a scene is ready but not visible.</summary>
public interface IPreparesScene
{
    /// <summary>Returns null if there is nothing to do for this scene.</summary>
    Task? Prepare(Scene scene);
}
