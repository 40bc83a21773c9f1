namespace spares.characters;

/// <summary>After this state, everything starts again.</summary>
public sealed class QuestRepeatState : QuestPersonageState;
