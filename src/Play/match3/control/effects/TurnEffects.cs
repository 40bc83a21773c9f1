using match3.model;
using model.config;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control.effects;

/// <summary>Shows the player's actions and the phases of a turn.</summary>
public sealed class TurnEffects(GameFieldLogicController game) : BoardEffects(game), ITurnEffects
{
    public void UserMove(bool swap) => game.UserMove(swap);

    public void UpdateFieldValue(float valuePercentLeft, bool runtimeActive, int adjustment, int preset) =>
        game.UpdateFieldValue(valuePercentLeft, runtimeActive, adjustment, preset);

    public void UserMatch() => PlaySound(AudioClipType.RegularMatch, 0);

    /// <summary>Plays a higher sound for every further match of a cascade.</summary>
    public void Automatch(int automatchCount)
    {
        var sound = automatchCount switch
        {
            <= 0 => AudioClipType.RegularMatch,
            1 => AudioClipType.AutoMatch1,
            2 => AudioClipType.AutoMatch2,
            3 => AudioClipType.AutoMatch3,
            4 => AudioClipType.AutoMatch4,
            _ => AudioClipType.AutoMatch5,
        };
        // The testers' board plays many cascades at once.
        if (!DebugMode || sound == AudioClipType.RegularMatch) PlaySound(sound, 0);
        game.Counters.CountAutomatch();
    }

    /// <summary>Stops continuous vibration at the end of an attempt.</summary>
    public void Stop() => StopCycledVibration(0);

    public void UseBoosterCallback(int index, BoosterType booster, bool success)
    {
        if (success) ShowBoosterVFX(index, booster);
        game.AnswerBooster(booster, success);
    }

    /// <summary>Shows a booster that the player has chosen before the level. Those from the chest have already been seen flying there.</summary>
    public void PlaceBooster(int index, uint data, bool withoutAppearAnimation)
    {
        View?.DestroyChip(index, 0, needAnimation: false);
        View?.AddChip(index, data, 0, startup: withoutAppearAnimation);
        if (GameFieldChipData.GetType(data) != GameFieldChipData.TYPE.MULTI) ShowVFX(index, VFX_TYPE.SPAWN_SB, 0);
        PlaySound(AudioClipType.BoosterApperance, 0);
        Vibrate(Vibration.Short, 0);
    }

    void ShowBoosterVFX(int index, BoosterType type)
    {
        switch (type)
        {
            case BoosterType.BOOSTER_1:
                PlaySound(AudioClipType.HammerActivation, 0.5f);
                ShowShakeFieldVFX(GameFieldDurations.BoosterDelay(type), isBig: false);
                ShowPlainVFX(GetPosition(index), VFX_TYPE.BOOSTER_1, 0);
                Vibrate(Vibration.Short, 0.68f);
                break;
            case BoosterType.BOOSTER_2:
                PlaySound(AudioClipType.BoomerangActivation, 0);
                ExecuteCoroutine(VfxController?.Boosters.ShowBoomerangVFX(GetPosition(index), 0));
                ShowPlainVFX(GetPosition(index), VFX_TYPE.BOOMERANG_HIT, GameFieldDurations.BoosterDelay(type));
                Vibrate(Vibration.Medium, GameFieldDurations.BoosterDelay(type));
                break;
        }
    }
}
