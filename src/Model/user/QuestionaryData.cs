using model.content;

namespace model.user;

/// <summary>The player's answered questionnaires.</summary>
public sealed class QuestionaryData
{
    public List<QuestionaryProgressData> ProgressData = [];

    /// <summary>Server time at which a questionnaire was last completed or closed.</summary>
    public long LastQuestionaryTime;
}

/// <summary>The progress in one set of questionnaires.</summary>
public sealed class QuestionaryProgressData
{
    public string? Id;
    public List<QuestionaryPoolsData> CompletedQuestions = [];

    /// <summary>Whether nothing is left in the set.</summary>
    public bool AllCompleted;
}

/// <summary>An answered questionnaire, which is not offered again.</summary>
public sealed class QuestionaryPoolsData
{
    public string? Id;
    public QuestionPoolType Type;
}
