using engine.scene;
using engine.text;
using model.config;
using views.kit.badges;

namespace shop;

/// <summary>A cell of the shop whose goods cost an advert instead of money.</summary>
public sealed class BankAdPresenter : BankItemPresenter
{
    [Bound] Label _text;
    [Bound] Notificator _notificator;

    public override void Init(BankGoods goods, Action<BankGoods> buyProduct)
    {
        base.Init(goods, buyProduct);
        _notificator.SetNotificatorState(NotificatorState.ActivityBig, 0);
    }

    /// <summary>Sets the caption of the button.</summary>
    public void SetText(string text) => _text.Text = text;
}
