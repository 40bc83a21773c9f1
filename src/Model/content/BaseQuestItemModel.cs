using model.config;
using model.user;

namespace model.content;

/// <summary>A quest. It can lead to others, which start when all quests leading to them are complete.</summary>
public abstract class BaseQuestItemModel : BaseModel
{
    public string id = "";
    public List<string> nextQuestsId = [];

    /// <summary>Whether it is the first of its line and starts without a previous one.</summary>
    public bool isFirstQuest;

    public abstract int GetCost();

    /// <summary>Whether the player can pay for it.</summary>
    public abstract bool CanBeCompleted(UserData user);

    /// <summary>Pays for it. Returns false if the player cannot.</summary>
    public abstract bool TrySpend(UserData user);

    /// <summary>Returns the progress of the line that it belongs to.</summary>
    public abstract IQuestData GetQuestData(UserData user);
}
