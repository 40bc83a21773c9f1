using match3.model;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Covers that take the hits for their cells: clouds, hidden fields and towels. Mats are filled with pieces instead.</summary>
public static class Covers
{
    /// <summary>A blast rolls up a towel only once, however many of its cells it hits.</summary>
    const double TowelRollPause = 0.2;

    public static ATTACK_RESULT AttackCloud(GameFieldLogicCore core, int index, float delay)
    {
        core.Cells[index]!.inCloud = false;
        core.GoalsController.CollectCloud(core, delay);
        core.Effects?.Covers.RemoveCloud(index, core.Cells[index]!.GetData(true), delay);
        Uncover(core, index, delay);
        return ATTACK_RESULT.DAMAGE;
    }

    public static ATTACK_RESULT AttackHiddenField(GameFieldLogicCore core, int index, float delay)
    {
        core.Cells[index]!.inHiddenField = false;
        core.GoalsController.CollectHiddenField(core, delay);
        core.Effects?.Covers.RemoveHiddenField(index, core.Cells[index]!.GetData(true), core.Chips[index]?.GetData() ?? uint.MaxValue, delay);
        return ATTACK_RESULT.DAMAGE;
    }

    /// <summary>Rolls the towel up by one cell, from below.</summary>
    public static ATTACK_RESULT AttackTowel(GameFieldLogicCore core, int towel, float delay)
    {
        var fork = core.Results!;
        var (top, length, lastForkId, lastTime) = core.Towels[towel];
        if (lastForkId == fork.id && core.Time - lastTime < TowelRollPause) return ATTACK_RESULT.NONE;

        length--;
        core.Towels[towel] = (top, length, fork.id, core.Time);
        var uncovered = top + length * core.FieldWidth;
        if (length > 0)
        {
            fork.destroyResult[uncovered] = (ATTACK_RESULT.DAMAGE, 0);
            fork.SetDelay(uncovered, delay + GameFieldConfig.TOWEL_ROLL_UP_DESTROY_DELAY, DelayType.HARD);
        }
        else core.GoalsController.CollectTowel(core, top, delay + GameFieldDurations.TowelRemoveDuration);
        Uncover(core, uncovered, delay);
        core.Effects?.Covers.UpdateTowel(top, length, delay);
        return ATTACK_RESULT.DAMAGE;
    }

    /// <summary>Sends a destroyed piece to the mat of its colour. Returns false if no visible mat needs it.</summary>
    public static bool MatChipCollect(GameFieldLogicCore core, int index, float delay)
    {
        var mat = core.FindMatWithColor(core.Chips[index]!.color);
        if (mat < 0) return false;

        var (corner, width, height, color, count) = core.Mats[mat];
        // Pieces of one match arrive one after another.
        var flight = 0.7f + index % 4 * 0.05f;
        count--;
        core.Effects?.Machines.UpdateMatView(corner, index, width, height, color, count, delay, flight);
        if (count > 0) core.Mats[mat] = (corner, width, height, color, count);
        else
        {
            core.Mats.RemoveAt(mat);
            RemoveMat(core, core.GetArea(corner, width, height), delay, delay + flight + 0.2f);
        }
        return true;
    }

    static void RemoveMat(GameFieldLogicCore core, List<int> area, float delay, float removal)
    {
        var end = delay + 1.5f;
        core.Effects?.Machines.RemoveMatView(area[0], removal);
        core.Vibrate(Vibration.Short, end + 0.2f);
        core.GoalsController.CollectMat(core, removal);
        foreach (var index in area)
        {
            core.Results!.SetDelay(index, end, DelayType.HARD);
            Uncover(core, index, end - 0.1f);
        }
        core.Chests.FindNextChestTarget();
        core.Chests.HintNextChestTarget(end + 0.3f);
    }

    /// <summary>Shows the piece, unless there is another cover below the one that is gone.</summary>
    static void Uncover(GameFieldLogicCore core, int index, float delay)
    {
        if (core.Chips[index] != null && !core.IsCovered(index)) core.Effects?.Pieces.SetChipCoverStatus(index, false, delay);
    }
}
