namespace tutorial;

/// <summary>A view that does something for a tutorial.</summary>
public interface ITutorialActionWindow
{
    /// <summary>Ends when it is done; at once for an action that the view does not know.</summary>
    Task CustomTutorialAction(string parameter);
}
