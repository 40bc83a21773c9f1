using model.content;

namespace model.config;

/// <summary>What somebody in town does one after the other because of a task.</summary>
public sealed class CharacterQuestStateModel
{
    IReadOnlyList<QuestPersonageState> _states = [];

    public QuestPersonageState? CurrentPersonageState { get; private set; }

    public void Init(QuestPersonageState? current, IReadOnlyList<QuestPersonageState> states) => (CurrentPersonageState, _states) = (current, states);

    /// <returns>Null when there is no other; the last one then goes on.</returns>
    public QuestPersonageState? SwitchNextState()
    {
        int next = CurrentPersonageState is null or QuestRepeatState
            ? 0
            : _states.Index().FirstOrDefault(one => one.Item == CurrentPersonageState, (-1, null!)).Index + 1;
        if (next >= _states.Count) return null;
        return CurrentPersonageState = _states[next];
    }
}
