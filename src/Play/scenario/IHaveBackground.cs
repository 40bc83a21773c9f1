namespace scenario;

/// <summary>A scene in which dialogues can change the place.</summary>
public interface IHaveBackground
{
    /// <summary>Goes to another place. Ends when the player sees it.</summary>
    Task SetBackground(string place, bool withAnim);
}
