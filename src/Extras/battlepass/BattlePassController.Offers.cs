using engine.scene;
using level;
using model.config;
using views;

namespace battlepass;

/// <summary>Offers the premium track next to the windows around a level.</summary>
partial class BattlePassController : IOfferBeside
{
    /// <summary>The last reached step when the player first chose a level after starting the game.</summary>
    int? _firstStep;

    bool _wasOfferedBesideStart;

    /// <summary>Makes the offer once after each start of the game, when the player has just earned something on the track.</summary>
    public BaseUIController? OfferBesideStart(Node parent, Window window, Action showAgain)
    {
        _firstStep ??= Data.passedStep;
        if (!CanShowIntegratedPanel() || _wasOfferedBesideStart || Data.passedStep <= _firstStep) return null;
        var offer = BattlePassStartMatch3IntegratedPanel.TryAdd(parent, window, showAgain);
        _wasOfferedBesideStart = offer != null;
        return offer;
    }

    public void OfferBesideLives(Window window, Action showAgain) =>
        BattlePassIntegratedPanel.TryShow(UiPanel.BattlePassLivesRestorePanel, window, showAgain);
}
