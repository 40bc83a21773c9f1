using match3.model;
using match3.rules;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>Boosters, and what they interrupt.</summary>
partial class GameFieldLogicController
{
    /// <summary>Tells whoever offered the booster what came of it.</summary>
    internal void AnswerBooster(BoosterType booster, bool success)
    {
        if (success)
        {
            Counters.ResetAutomatchCount();
            Hints.CancelHints();
        }
        ExecuteInUpdate(() => InputController.BoosterCallback?.Invoke(booster, success));
    }

    public void UseShakerCallback(bool success) =>
        ExecuteInUpdate(() => InputController.BoosterCallback?.Invoke(BoosterType.BOOSTER_3, success));

    public void PlaceBooster(int index, uint data, bool withoutAppearAnimation)
    {
        if (Status != GameStatus.REPLAY)
        {
            _logicCore.Recorder?.Rec(nameof(PlaceBooster), index, data, withoutAppearAnimation);
            if (!_logicCore.PlaceBooster(index, data))
            {
                LogError("PlaceBooster failed");
                return;
            }
        }
        Effects.Turns.PlaceBooster(index, data, withoutAppearAnimation);
    }

    public bool CanContinuePlacement() => BoostersController.CanContinuePlacement();

    /// <summary>MULTIs that appear or go off from now on are golden ones, or no longer.</summary>
    public void SetGold(bool isGold)
    {
        GoldenMultiActive = isGold;
        _viewController?.SetGold(isGold);
        VfxController?.SetGold(isGold);
    }

    /// <summary>The board has taken over while the player had a booster in hand.</summary>
    internal void EndPendingBooster()
    {
        if (InputController.ActivatedBooster is not BoosterType.NONE and var booster) AnswerBooster(booster, success: false);
    }
}
