using core;
using hud;
using views.texts;

namespace events.skill;

/// <summary>The icon of the tower, with the progress to the next safe floor.</summary>
public sealed class SkillEventIconController : BarIconPresenter
{
    const float ProgressTime = 0.5f;

    SkillEventController Tower => (SkillEventController)Source.Owner;

    /// <summary>Whether the top or a new chest has been reached.</summary>
    bool IsFull => Tower.ReachedMaxLevel() || Tower.OpenState.Value;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        var data = Tower.Data;
        if (!WillGain || data.LastIconLevel < 0) data.LastIconLevel = data.completedLevelCount;
        Progress = !WillGain && IsFull ? 1 : Tower.GetSectionProgress(data.LastIconLevel);
        Tower.OpenState.SetIconShown();
    }

    protected override TimeLeft GetTime(long left) =>
        Tower.ReachedMaxLevel() && !WillGain ? TimeLeft.Say(ScriptLocalization.SkillEvent_Icon_Finished) : base.GetTime(left);

    /// <summary>Fills the bar at a safe floor before the next section starts. With a chest to open, it stays full.</summary>
    public override async Task AnimateHudMT()
    {
        int level = Tower.Data.LastIconLevel = Tower.Data.completedLevelCount;
        bool hasClimbed = Tower.Data.NeedToShowIncreaseMT;
        await base.AnimateHudMT();
        if (!Exists) return;
        float progress = Tower.GetSectionProgress(level);
        bool staysFull = hasClimbed && IsFull;
        await Fill(staysFull || hasClimbed && progress == 0 ? 1 : progress, ProgressTime);
        if (Exists && !staysFull) Progress = progress;
    }
}
