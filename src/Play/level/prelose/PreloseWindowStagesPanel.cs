using System.Globalization;
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using model.config;
using sound;
using views;
using views.texts;

namespace level.prelose;

/// <summary>What the player would lose, one thing for every tap that is meant to give up.</summary>
public sealed class PreloseWindowStagesPanel : BaseViewCoreController
{
    const string TextKey = "Match3LevelQuitConfirmWindow_";
    const float BubbleTime = 0.25f;

    [Bound] Node _bubble;
    [Bound] PreloseWindowPointsStage _pointsStage, _rewardsStage;
    [Bound] PreloseWindowWinPointsStage _winPointsStage;
    readonly Queue<PreloseWindowStage> _stages = [];
    PreloseWindowStage? _currentStage;

    /// <summary>Of the stage that was shown last.</summary>
    public int CurrentStageIndex { get; private set; }

    /// <summary>Empty unless a reward is at stake that the level would have brought.</summary>
    public string WinPointProviderName { get; private set; } = "";

    /// <summary>In the colour of losses.</summary>
    public static string GetRedName(string name) => TextTagsSetter.GetFormattedMaterialText($"{{0}}{name}{{1}}", MaterialNames.MaterialRed);

    public void Init()
    {
        int difficulty = SystemController.ViewManager.LastMetaScene == Scene.LevelCap ? 0 : SystemController.User.LevelData!.difficult;
        if (PrelosePoints.GetRewardsProvider() is { } rewards) AddRewards(rewards, difficulty);
        else if (PrelosePoints.GetStrikePointProviders() is { Count: > 0 } strikes) AddStrikes(strikes, difficulty);
        else if (PrelosePoints.GetWinPointProvider() is { } win)
        {
            WinPointProviderName = win.StatisticName;
            _winPointsStage.Init(win.GetPreloseWinPointData()).Forget();
            _stages.Enqueue(_winPointsStage);
        }
        else AddPoints("{0}_OP_text", PrelosePoints.Ask(PrelosePoints.GetRegularPointProviders(), point => point.GetPreloseRegularPointData(difficulty)));
    }

    /// <returns>False when the player has seen it all.</returns>
    public bool TryShowNextStage()
    {
        _currentStage?.Hide();
        _currentStage = null;
        while (_stages.TryDequeue(out var stage))
        {
            CurrentStageIndex = stage.StageIndex;
            if (!stage.CanShow) continue;
            _currentStage = stage;
            stage.Show();
            OpenBubble();
            return true;
        }
        HideBubble();
        return false;
    }

    public void HideBubble() => _bubble.TweenScale(0, BubbleTime / 2).OnComplete(() => _bubble.ActiveSelf = false);

    void OpenBubble()
    {
        SoundManager.Play(AudioClipType.cloud_spawn);
        if (_bubble.ActiveSelf) return;
        _bubble.ActiveSelf = true;
        _bubble.TweenScale(1, BubbleTime).From(Vector2.Zero).WithEase(Ease.OutBack);
    }

    void AddRewards(IPreloseRewardsProvider provider, int difficulty)
    {
        _rewardsStage.Init(provider.PreloseRewards.rewards.Where(static reward => reward.IsView && reward.CanDisplay(SystemController)),
            LocalizationManager.GetTranslation(TextKey + "LostRewards_text"));
        _stages.Enqueue(_rewardsStage);
        if (provider.CanShowSecondStage())
            AddPoints("streak_{0}", PrelosePoints.Ask(PrelosePoints.GetSecondPointProviders(), point => point.GetPreloseSecondPointData(difficulty)));
    }

    /// <summary>Two rows of wins in any order; beside a single one there is room for something else.</summary>
    void AddStrikes(IReadOnlyList<IPreloseStrikePointProvider> strikes, int difficulty)
    {
        var shown = PrelosePoints.Ask(strikes, point => point.GetPreloseStrikePointData(difficulty));
        if (shown.Count > 1 && Engine.Current.Random.NextSingle() > 0.5f) shown.Reverse();
        else if (shown.Count < 2)
            shown.AddRange(PrelosePoints.Ask(PrelosePoints.GetRegularPointProviders(), point => point.GetPreloseRegularPointData(difficulty)).Take(1));
        AddPoints("streak_{0}", shown);
    }

    /// <param name="sentence">The name of the text, without that of the window; its number is that of the things it names.</param>
    void AddPoints(string sentence, List<PrelosePointData> points)
    {
        if (points.Count == 0) return;
        object[] names = [.. points.Select(static point => GetRedName(point.Localization)).Distinct()];
        string text = LocalizationManager.GetTranslation(TextKey + string.Format(CultureInfo.InvariantCulture, sentence, names.Length));
        _pointsStage.Init(points, string.Format(CultureInfo.InvariantCulture, text, names));
        _stages.Enqueue(_pointsStage);
    }
}
