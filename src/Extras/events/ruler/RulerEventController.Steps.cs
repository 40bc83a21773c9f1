using core;
using level;

namespace events.ruler;

/// <summary>The player's position on the ruler.</summary>
partial class RulerEventController
{
    /// <summary>Returns the length of the ruler.</summary>
    public int GetTotalSteps() => Proto.StepsProto.Keys.DefaultIfEmpty().Max();

    /// <summary>Whether a reward has been reached but not collected.</summary>
    public bool HaveAnyReward() => Proto.StepsProto.Keys.Any(NeedToReceiveReward);

    public bool NeedToReceiveReward(int step) => !IsRewardReceived(step) && step <= Data.CompletedSteps;
    public bool IsRewardReceived(int step) => step <= Data.LastRecievedStep;

    /// <summary>Whether there is nothing left to reach or collect.</summary>
    public bool AllStepsCompleted() => Data.CompletedSteps >= GetTotalSteps() && !HaveAnyReward();

    /// <summary>Whether there is a reward within the next <paramref name="additionalScore"/> steps.</summary>
    public bool IsMiniTargetReached(int score, int additionalScore) => Proto.StepsProto.Keys.Any(key => score < key && key <= score + additionalScore);

    /// <summary>Returns the number of steps for the level.</summary>
    public static int GetRewardCount() => Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();

    public int GetLevelsToNextReward() =>
        Math.Max(Proto.StepsProto.Keys.Where(key => key > Data.CompletedSteps).DefaultIfEmpty(GetTotalSteps()).First() - Data.CompletedSteps, 0);

    /// <summary>Returns the section between two rewards that a bar shows. A player who has just reached a reward sees the section before it.</summary>
    /// <param name="customStep">A previous position; -1 for the current one.</param>
    public (int From, int To) GetRange(int customStep = -1)
    {
        int[] marks = [0, .. Proto.StepsProto.Keys];
        int step = customStep == -1 ? Data.CompletedSteps : customStep;
        bool isAtEnd = step == Data.CompletedSteps && (OpenState.Value || step == marks[^1]);
        int end = isAtEnd ? Array.FindLastIndex(marks, mark => mark <= step) : Array.FindIndex(marks, mark => mark > step);
        end = Math.Min(Math.Max(end, 1), marks.Length - 1);
        return (marks[Math.Max(end - 1, 0)], marks[end]);
    }

    /// <summary>
    /// Returns the picture of the next pinata after this step, and the share of the way that is completed. After the end, returns the last one.
    /// </summary>
    public (string? Pinata, float Share) GetWay(int step)
    {
        int[] marks = [0, .. Proto.StepsProto.Keys];
        int next = Array.FindIndex(marks, mark => mark > step);
        return next < 1 ? (Proto.StepsProto.Values.LastOrDefault()?.iconSpineName, 1)
            : (Proto.StepsProto[marks[next]].iconSpineName, (float)(step - marks[next - 1]) / (marks[next] - marks[next - 1]));
    }

    /// <summary>Returns the completed share of this section.</summary>
    public float NormalizedProgress(int customStep = -1)
    {
        var (from, to) = GetRange(customStep);
        int step = customStep == -1 ? Data.CompletedSteps : customStep;
        return from == to ? 0 : Math.Clamp((float)(step - from) / (to - from), 0, 1);
    }
}
