using engine.scene;
using engine.ui.controls;
using views;

namespace shop;

/// <summary>The last cell of the shop's short version, which opens the full one.</summary>
public sealed class BankItemShowMoreView : BaseViewCoreController
{
    [Bound] Button _showMoreButton;

    public BankItemShowMoreView Clone(Node parent, Action openFullShop)
    {
        var copy = Node.Clone(parent).Require<BankItemShowMoreView>();
        copy._showMoreButton.Clicked.Set(openFullShop);
        return copy;
    }
}
