namespace scenario;

/// <summary>A scene whose background can be changed by dialogues.</summary>
public interface IHaveBackground
{
    /// <summary>Changes the background. Completes when the player sees the new one.</summary>
    Task SetBackground(string place, bool withAnim);
}
