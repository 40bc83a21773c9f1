namespace match3.rules;

/// <summary>The clock of a board. Logic time is counted in seconds from the start of the attempt.</summary>
public interface IGameFieldTimeController
{
    void Init(float timeScale);

    double Time();

    /// <summary>Completes after the given logic time.</summary>
    Task Delay(float seconds);
}
