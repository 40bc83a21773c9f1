/*
 * Chooses the player's level segment from lost attempts and hard money. While the model is
 * available, each change of the highest completed level adds the losses of that level and then
 * looks for a segment that fits. Dispose ends this and has to be called before another instance
 * takes over, or losses would count twice.
 */
using core;
using model.config;
using model.user;

namespace services.segments;

/// <summary>Counts lost attempts. At certain levels, their number determines how much help the next ones give.</summary>
public sealed class LevelSegmentationController : BaseController, IDisposable
{
    readonly UserData _user = SystemController.User;

    public LevelSegmentationController()
    {
        // Without an available model, a segment chosen earlier is cleared.
        if (Model is { available: true }) _user.gameData!.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        else _user.segmentationData.levelSegment = 0;
    }

    static LevelSegmentationModel? Model => SystemModel.SegmentationModel?.levelSegmentationModel;

    public void Dispose() => _user.gameData!.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;

    void OnLevelCompleted(int before, int after)
    {
        if (_user.gameData!.IsCustomLevel()) return;
        // The winning attempt is no loss: a win at the third attempt adds 2. Zero attempts add
        // nothing.
        _user.segmentationData.losesCountForCurrentSegment += Math.Max(_user.gameData.LevelAttempts - 1, 0);
        CheckSegment();
    }

    void CheckSegment()
    {
        var (data, money) = (_user.segmentationData, _user.money.GetValue(MoneyData.Types.Hard));
        // The first fitting segment in list order wins. If none fits, the previous one stays.
        if (GetSegments(Model!, _user.MaxCompletedMatch3Level)?.Find(Fits) is { } found) data.levelSegment = found.segment;

        bool Fits(LevelSegment segment) =>
            segment.losesCountMin <= data.losesCountForCurrentSegment && data.losesCountForCurrentSegment <= segment.losesCountMax
            && segment.cashValueMin <= money && money <= segment.cashValueMax;
    }

    /// <summary>Returns null if the level determines nothing.</summary>
    static List<LevelSegment>? GetSegments(LevelSegmentationModel model, int level)
    {
        if (model.levelSegmentationItems.Find(item => item.levels.Contains(level)) is { } listed) return listed.segments;
        // Listed levels take precedence. With a highest custom level of 100 and a delta of 20,
        // levels 120 and 140 use the base segments. The check for a positive delta also prevents a
        // division by zero.
        return level > model.GetMaxCustomLevel() && model.levelDelta > 0 && level % model.levelDelta == 0 ? model.baseSegments : null;
    }
}
