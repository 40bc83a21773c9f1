using engine.scene;
using level;
using model.config;
using popups;
using views;

namespace battlepass;

/// <summary>Offers the premium track next to the windows around a level.</summary>
partial class BattlePassController : IOfferBeside
{
    /// <summary>The last reached step when the player first chose a level after starting the game.</summary>
    int? _firstStep;

    bool _wasOfferedBesideStart;

    /// <summary>Whether the premium track is offered before a level and when it is lost. Newcomers only play.</summary>
    bool IsOfferedAtLevels => !Pace.IsNewcomer && CanShowIntegratedPanel();

    /// <summary>Makes the offer once after each start of the game, when the player has just earned something on the track.</summary>
    public BaseUIController? OfferBesideStart(Node parent, Window window, Action showAgain)
    {
        _firstStep ??= Data.passedStep;
        if (!IsOfferedAtLevels || _wasOfferedBesideStart || Data.passedStep <= _firstStep) return null;
        var offer = BattlePassStartMatch3IntegratedPanel.TryAdd(parent, window, showAgain);
        _wasOfferedBesideStart = offer != null;
        return offer;
    }

    public void OfferBesideLives(Window window, Action showAgain) =>
        BattlePassIntegratedPanel.TryShow(UiPanel.BattlePassLivesRestorePanel, window, showAgain);
}
