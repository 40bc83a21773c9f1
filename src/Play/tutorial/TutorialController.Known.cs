using engine.tasks;
using model.tutorial;

namespace tutorial;

/// <summary>Remembers which tutorials players know. They also learn without them, by doing what a tutorial teaches.</summary>
partial class TutorialController
{
    /// <summary>Whether the player has completed the tutorial or no longer needs it.</summary>
    public static bool IsKnown(string tutorial) => SystemController.User.completedTutorials.Contains(tutorial);

    /// <summary>Marks a tutorial as known, so that it does not start any more, and saves that. Does not end it if it is active.</summary>
    public static void MarkKnown(string tutorial)
    {
        if (IsKnown(tutorial)) return;
        SystemController.User.completedTutorials.Add(tutorial);
        SystemController.UserController.SaveUserData().Forget();
    }

    /// <summary>Marks a level's own tutorial as known. Only the latest one can be needed again, so it replaces the others.</summary>
    /// <param name="prefix">The start of the ids of all levels' tutorials.</param>
    public static void MarkLevelKnown(string tutorial, string prefix)
    {
        SystemController.User.completedTutorials.RemoveAll(id => id.StartsWith(prefix, StringComparison.Ordinal));
        MarkKnown(tutorial);
    }

    static bool IsCompleted(TutorialModel tutorial) => !tutorial.isRepeating && IsKnown(tutorial.id);
}
