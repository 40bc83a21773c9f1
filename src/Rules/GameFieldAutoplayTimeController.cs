namespace match3.rules;

/// <summary>The clock of a board that runs as fast as possible: its time is that of the current step.</summary>
public sealed class GameFieldAutoplayTimeController(GameFieldLogicCore controller) : IGameFieldTimeController
{
    public void Init(float timeScale) { }

    public double Time() => controller.Time;

    public Task Delay(float seconds) => Task.CompletedTask;
}
