using MessagePack;

namespace model.content;

/// <summary>Questions that players are asked from time to time.</summary>
[MessagePackObject]
public sealed class QuestionaryModel
{
    [Key(0)] public bool Active;

    /// <summary>Reward for each answered question.</summary>
    [Key(1)] public RewardModel? AnswerReward;

    /// <summary>Minutes between two questions.</summary>
    [Key(2)] public int Countdown;

    [Key(3)] public QuestionPoolsModel? BasePool;

    /// <summary>Questions for certain occasions.</summary>
    [Key(4)] public List<QuestionPoolsModel> AdditionalPools = [];
}

[MessagePackObject]
public sealed class QuestionPoolsModel
{
    [Key(0)] public string Id = "";
    [Key(1)] public List<QuestionPoolModel> Pools = [];
}

[MessagePackObject]
public sealed class QuestionPoolModel
{
    [Key(0)] public string Id = "";
    [Key(1)] public QuestionPoolType Type;

    /// <summary>The key of the text.</summary>
    [Key(2)] public string Question = "";

    [Key(3)] public List<QuestionPoolAnswerModel> Answers = [];

    /// <summary>Maximum number of answers to select; -1 for all.</summary>
    [Key(4)] public int AnswersQuantity;

    [Key(5)] public bool DontShuffle;
    [Key(6)] public EventConditions? Conditions;

    /// <summary>Number of answers to offer, in addition to the final one; -1 for all.</summary>
    [Key(7)] public int MaxAnswers;
}

/// <summary>Loyal questions come after the base ones.</summary>
public enum QuestionPoolType
{
    Base = 0,
    Loyal = 1,
}

[MessagePackObject]
public sealed class QuestionPoolAnswerModel
{
    /// <summary>The key of the text.</summary>
    [Key(0)] public string Locale = "";

    /// <summary>Always offered below the others.</summary>
    [Key(1)] public bool Final;
}
