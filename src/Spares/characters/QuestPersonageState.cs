namespace spares.characters;

/// <summary>An activity of a character in town because of a task.</summary>
public class QuestPersonageState;
