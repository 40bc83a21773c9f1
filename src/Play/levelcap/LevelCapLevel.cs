using core;
using level.kinds;

namespace levelcap;

/// <summary>A level of the competition that follows the last one of the main series.</summary>
public sealed class LevelCapLevel : LevelKind
{
    public override bool PaysKeys => true;
    public override bool ChargesWheel => true;
    public override string Title => GetNumberedTitle(LocalizationManager.GetTranslation("LevelcapEvent_Level_Caption") + " {0}");

    protected override bool IsCurrent() => Progress.IsLevelCap();
}
