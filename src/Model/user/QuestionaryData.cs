using model.content;

namespace model.user;

/// <summary>Which questionnaires the player has answered.</summary>
public sealed class QuestionaryData
{
    public List<QuestionaryProgressData> ProgressData = [];

    /// <summary>Server time at which the last questionnaire was completed or closed.</summary>
    public long LastQuestionaryTime;
}

/// <summary>Progress in one set of questionnaires.</summary>
public sealed class QuestionaryProgressData
{
    public string? Id;
    public List<QuestionaryPoolsData> CompletedQuestions = [];

    /// <summary>Nothing of the set is left to offer.</summary>
    public bool AllCompleted;
}

/// <summary>A questionnaire that the player has answered, which does not come again.</summary>
public sealed class QuestionaryPoolsData
{
    public string? Id;
    public QuestionPoolType Type;
}
