namespace model.content;

/// <summary>After this one everything begins again.</summary>
public sealed class QuestRepeatState : QuestPersonageState;
