namespace model.content;

/// <summary>What somebody in town is busy with because of a task.</summary>
public class QuestPersonageState;
