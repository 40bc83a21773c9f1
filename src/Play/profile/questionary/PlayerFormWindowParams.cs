using model.content;

namespace profile.questionary;

/// <param name="Pools">The set that the question belongs to.</param>
public sealed record PlayerFormWindowParams(QuestionPoolsModel Pools, QuestionPoolModel Question)
{
    /// <summary>Identifies the set and the kind of question in statistics.</summary>
    public string PoolId => $"{Pools.Id}_{Question.Type}";
}
