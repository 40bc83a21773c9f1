/*
 * Keeps a list of resource groups without duplicates: both ways of adding go through LoadedCheck,
 * but code that changes Exp directly must check for itself.
 */
using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The content packs on the device.</summary>
public sealed class ExpansionsData : BaseModel
{
    [JsonConverter(typeof(ExpansionConvertor))]
    public List<ResourceGroup> Exp = [];

    public void AddedExpansion(ResourceGroup group)
    {
        if (!LoadedCheck(group)) Exp.Add(group);
    }

    public void AddedExpansion(List<ResourceGroup> groups) => groups.ForEach(AddedExpansion);

    public bool LoadedCheck(ResourceGroup group) => Exp.Contains(group);
}
