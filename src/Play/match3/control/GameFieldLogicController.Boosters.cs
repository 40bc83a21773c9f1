using match3.model;
using match3.rules;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>Uses boosters, and handles what they interrupt.</summary>
partial class GameFieldLogicController
{
    /// <summary>Reports to the caller that offered the booster whether it was used.</summary>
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

    /// <summary>Sets whether new or activated MULTIs are golden from now on.</summary>
    public void SetGold(bool isGold)
    {
        GoldenMultiActive = isGold;
        _viewController?.SetGold(isGold);
        VfxController?.SetGold(isGold);
    }

    /// <summary>Deselects the player's booster, because the board needs control.</summary>
    internal void EndPendingBooster()
    {
        if (InputController.ActivatedBooster is not BoosterType.NONE and var booster) AnswerBooster(booster, success: false);
    }
}
