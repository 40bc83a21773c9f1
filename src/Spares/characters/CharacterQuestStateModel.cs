namespace spares.characters;

/// <summary>The successive activities of a character in town because of a task.</summary>
public sealed class CharacterQuestStateModel
{
    IReadOnlyList<QuestPersonageState> _states = [];

    public QuestPersonageState? CurrentPersonageState { get; private set; }

    public void Init(QuestPersonageState? current, IReadOnlyList<QuestPersonageState> states) => (CurrentPersonageState, _states) = (current, states);

    /// <returns>Null after the last one, which then continues.</returns>
    public QuestPersonageState? SwitchNextState()
    {
        int next = CurrentPersonageState is null or QuestRepeatState
            ? 0
            : _states.Index().FirstOrDefault(one => one.Item == CurrentPersonageState, (-1, null!)).Index + 1;
        if (next >= _states.Count) return null;
        return CurrentPersonageState = _states[next];
    }
}
