using match3.model;
using match3.rules;
using match3.rules.board;
using model.config;
using sound;
using BoosterType = model.content.boosters.TYPE;
using GameFieldMkStatus = match3.rules.GameFieldMkController.Status;

namespace match3.control;

/// <summary>The player's actions on the board. Main thread only.</summary>
partial class GameFieldLogicController
{
    public bool IsInputIgnored() => _disposed || Status != GameStatus.PLAY || BoostersController.InputIgnoredByBoosters
        || MkController.MkStatus == GameFieldMkStatus.Generated || _logicCore.IsInputIgnored();

    public bool IsCellNullOrInvisibleBlocker(int index) => _logicCore.IsCellNullOrInvisibleBlocker(index);
    public bool FieldIsStatic() => _logicCore.FieldIsStatic();

    /// <summary>Returns whether a drag or tap can begin at the cell, and highlights its piece.</summary>
    public bool TryStartTapOrSwap(int index)
    {
        if (!_logicCore.TryStartTapOrSwap(index)) return false;
        Effects.Taps.ShowChipHighlight(index);
        return true;
    }

    public bool TrySwap(int from, int to) => Accept(_logicCore.TrySwap(from, to), from, to);
    public bool TryActivateByTap(int index) => Accept(_logicCore.TryActivateByTap(index), index, index);

    public bool TryUseBooster(int index, BoosterType booster)
    {
        if (!Accept(_logicCore.TryUseBooster(index, booster), index, index)) return false;
        _logicCore.IgnoreInputFor(GameFieldDurations.BoosterDelay(booster), useActualTime: true);
        return true;
    }

    public void UseShaker() => _logicCore.UseShaker();

    /// <summary>Hits whatever is in the cell. For test builds.</summary>
    public void AttackOnTap(int index)
    {
        Hints.CancelHints();
        _logicCore.AttackOnTap(index);
    }

    public void ShowFailSwap(int index, GameFieldGeometricUtil.Direction direction)
    {
        SoundManager.Play(AudioClipType.swap_refused);
        _viewController?.ShowFailSwap(index, direction);
    }

    /// <summary>Returns the cells on which a booster can be used.</summary>
    public List<int> GetFieldBoosterMaskIndexes() => _logicCore.GetFieldBoosterMaskIndexes();

    /// <summary>Returns cells for the boosters that the player has chosen before the level, best first.</summary>
    public List<int> StartBoostersAvailableIndexes() => _logicCore.StartBoostersAvailableIndexes(_levelData?.tutorial != null);

    bool Accept(bool isAccepted, int from, int to)
    {
        if (!isAccepted) return false;
        if (_viewController?.CurrentHint is { } hint
            && (hint.From == from || hint.To == from || hint.From == to || hint.To == to || hint.Match.Contains(from) || hint.Match.Contains(to)))
            Hints.CancelHints();
        if (!_tutorialIsOn) BoostersController.CheckInputIgnoring();
        return true;
    }
}
