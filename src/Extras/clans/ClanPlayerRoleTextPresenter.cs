using engine.scene;
using model.config;

namespace clans;

/// <summary>Shows the roles of leaders and deputies. Empty for ordinary members.</summary>
public sealed class ClanPlayerRoleTextPresenter : Component
{
    [Bound] Dictionary<ClanPlayerRole, Node> _labels;

    public bool HasActiveText { get; private set; }

    public void ChangeRole(ClanPlayerRole role)
    {
        foreach (var (own, label) in _labels) label.ActiveSelf = own == role;
        HasActiveText = _labels.ContainsKey(role);
    }
}
