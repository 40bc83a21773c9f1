namespace tutorial;

/// <summary>A feature on whose state a tutorial may depend.</summary>
public interface ITutorialCustomConditionChecker
{
    /// <summary>How tutorials call the feature.</summary>
    string TutorialName { get; }

    /// <summary>False for a condition that it does not know.</summary>
    bool IsTutorialStartConditionTrue(string parameter);
}
