namespace tutorial;

/// <summary>A view with actions for tutorials.</summary>
public interface ITutorialActionWindow
{
    /// <summary>Completes when the action is done, or at once if the view does not know it.</summary>
    Task CustomTutorialAction(string parameter);
}
