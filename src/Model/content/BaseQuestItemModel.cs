using model.config;
using model.user;

namespace model.content;

/// <summary>A quest. It leads to others, which start when all quests that lead to them are complete.</summary>
public abstract class BaseQuestItemModel : BaseModel
{
    public string id = "";
    public List<string> nextQuestsId = [];

    /// <summary>The quest is the first of its line, and starts without another one before it.</summary>
    public bool isFirstQuest;

    public abstract int GetCost();

    /// <summary>The player can pay for it.</summary>
    public abstract bool CanBeCompleted(UserData user);

    /// <summary>Pays for it; false when the player cannot.</summary>
    public abstract bool TrySpend(UserData user);

    /// <summary>The progress that it belongs to.</summary>
    public abstract IQuestData GetQuestData(UserData user);
}
