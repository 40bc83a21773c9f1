namespace match3.model;

/// <summary>Receives work for the main thread, from any thread.</summary>
public interface IMainThreadQueue
{
    /// <summary>Runs the action after the given seconds of game time.</summary>
    void ExecuteInUpdate(Action action, float delay = 0);
}
