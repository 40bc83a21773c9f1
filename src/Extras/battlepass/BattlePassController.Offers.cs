using engine.scene;
using level;
using model.config;
using views;

namespace battlepass;

/// <summary>Offers the premium track next to the windows around a level.</summary>
partial class BattlePassController : IOfferBeside
{
    public BaseUIController? OfferBesideStart(Node parent, Window window, Action showAgain) =>
        BattlePassStartMatch3IntegratedPanel.TryAdd(parent, window, showAgain);

    public void OfferBesideLives(Window window, Action showAgain) =>
        BattlePassIntegratedPanel.TryShow(UiPanel.BattlePassLivesRestorePanel, window, showAgain);
}
