namespace tutorial;

/// <summary>A feature whose state can be a condition of tutorials.</summary>
public interface ITutorialCustomConditionChecker
{
    /// <summary>Name of the feature in tutorials.</summary>
    string TutorialName { get; }

    /// <summary>Returns false for unknown conditions.</summary>
    bool IsTutorialStartConditionTrue(string parameter);
}
