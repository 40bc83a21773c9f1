using MessagePack;
using model.config;

namespace model.content;

/// <summary>A quest. It leads to others, which start when all quests that lead to them are complete.</summary>
public abstract class BaseQuestItemModel : BaseModel
{
    public string id = "";
    public List<string> nextQuestsId = [];

    /// <summary>Opens its line.</summary>
    public bool isFirstQuest;
}
