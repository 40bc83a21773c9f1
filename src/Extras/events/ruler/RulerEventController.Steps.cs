using core;
using level;

namespace events.ruler;

/// <summary>Where the player is on the ruler.</summary>
partial class RulerEventController
{
    /// <summary>The length of the ruler.</summary>
    public int GetTotalSteps() => Proto.StepsProto.Keys.DefaultIfEmpty().Max();

    /// <summary>A reward was reached and not yet paid.</summary>
    public bool HaveAnyReward() => Proto.StepsProto.Keys.Any(NeedToReceiveReward);

    public bool NeedToReceiveReward(int step) => !IsRewardReceived(step) && step <= Data.CompletedSteps;
    public bool IsRewardReceived(int step) => step <= Data.LastRecievedStep;

    /// <summary>Nothing is left to reach or to fetch.</summary>
    public bool AllStepsCompleted() => Data.CompletedSteps >= GetTotalSteps() && !HaveAnyReward();

    /// <summary>Whether there is a reward on the next <paramref name="additionalScore"/> steps.</summary>
    public bool IsMiniTargetReached(int score, int additionalScore) => Proto.StepsProto.Keys.Any(key => score < key && key <= score + additionalScore);

    /// <summary>The steps that the level brings.</summary>
    public static int GetRewardCount() => Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();

    public int GetLevelsToNextReward() =>
        Math.Max(Proto.StepsProto.Keys.Where(key => key > Data.CompletedSteps).DefaultIfEmpty(GetTotalSteps()).First() - Data.CompletedSteps, 0);

    /// <summary>The part of the ruler between two rewards that a bar shows. Who has just reached one sees the part that led there.</summary>
    /// <param name="customStep">Where the player was; -1 for where he is.</param>
    public (int From, int To) GetRange(int customStep = -1)
    {
        int[] marks = [0, .. Proto.StepsProto.Keys];
        int step = customStep == -1 ? Data.CompletedSteps : customStep;
        bool isAtEnd = step == Data.CompletedSteps && (OpenState.Value || step == marks[^1]);
        int end = isAtEnd ? Array.FindLastIndex(marks, mark => mark <= step) : Array.FindIndex(marks, mark => mark > step);
        end = Math.Min(Math.Max(end, 1), marks.Length - 1);
        return (marks[Math.Max(end - 1, 0)], marks[end]);
    }

    /// <summary>The picture of the pinata that comes after a step, and how much of the way there lies behind it. At the end the last one stays.</summary>
    public (string? Pinata, float Share) GetWay(int step)
    {
        int[] marks = [0, .. Proto.StepsProto.Keys];
        int next = Array.FindIndex(marks, mark => mark > step);
        return next < 1 ? (Proto.StepsProto.Values.LastOrDefault()?.iconSpineName, 1)
            : (Proto.StepsProto[marks[next]].iconSpineName, (float)(step - marks[next - 1]) / (marks[next] - marks[next - 1]));
    }

    /// <summary>How much of that part lies behind the player.</summary>
    public float NormalizedProgress(int customStep = -1)
    {
        var (from, to) = GetRange(customStep);
        int step = customStep == -1 ? Data.CompletedSteps : customStep;
        return from == to ? 0 : Math.Clamp((float)(step - from) / (to - from), 0, 1);
    }
}
