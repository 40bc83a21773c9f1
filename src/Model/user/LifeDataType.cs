namespace model.user;

/// <summary>The pools of lives. Different kinds of levels use different ones.</summary>
public enum LifeDataType : short
{
    /// <summary>The lives of ordinary levels.</summary>
    Default = 0,

    /// <summary>The energy of event scenes.</summary>
    Event = 1,

    SkillEvent = 2,
}
