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

/// <summary>Shows what the player would lose, one thing for every tap on the button that gives up.</summary>
public sealed class PreloseWindowStagesPanel : BaseViewCoreController
{
    const string TextKey = "Match3LevelQuitConfirmWindow_";
    const float BubbleTime = 0.25f;

    [Bound] Node _bubble;
    [Bound] PreloseWindowPointsStage _pointsStage, _rewardsStage;
    [Bound] PreloseWindowWinPointsStage _winPointsStage;
    readonly Queue<PreloseWindowStage> _stages = [];
    PreloseWindowStage? _currentStage;

    /// <summary>The last stage that was shown.</summary>
    public int CurrentStageIndex { get; private set; }

    /// <summary>Empty unless the level would have brought a reward within reach.</summary>
    public string WinPointProviderName { get; private set; } = "";

    /// <summary>Returns the name in the colour of losses.</summary>
    public static string GetRedName(string name) => TextTagsSetter.GetFormattedMaterialText($"{{0}}{name}{{1}}", MaterialNames.MaterialRed);

    public void Init()
    {
        int difficulty = SystemController.ViewManager.LastMetaScene == Scene.LevelCap ? 0 : SystemController.User.LevelData!.difficult;
        if (PrelosePoints.GetRewardsProvider() is { } rewards) AddRewards(rewards, difficulty);
        else if (PrelosePoints.GetStrikePointProviders() is { Count: > 0 } strikes) AddStrikes(strikes, difficulty);
        else if (PrelosePoints.GetWinPointProvider() is { } win)
        {
            WinPointProviderName = win.StatisticName;
            _winPointsStage.Init(win).Forget();
            _stages.Enqueue(_winPointsStage);
        }
        else AddPoints("{0}_OP_text", PrelosePoints.Ask(PrelosePoints.GetRegularPointProviders(), point => point.GetPreloseRegularPointData(difficulty)));
    }

    /// <returns>False if the player has seen everything.</returns>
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

    /// <summary>Adds two series of wins, in any order, or a single one together with another loss.</summary>
    void AddStrikes(IReadOnlyList<IPreloseStrikePointProvider> strikes, int difficulty)
    {
        var shown = PrelosePoints.Ask(strikes, point => point.GetPreloseStrikePointData(difficulty));
        if (shown.Count > 1 && Engine.Current.Random.NextSingle() > 0.5f) shown.Reverse();
        else if (shown.Count < 2)
            shown.AddRange(PrelosePoints.Ask(PrelosePoints.GetRegularPointProviders(), point => point.GetPreloseRegularPointData(difficulty)).Take(1));
        AddPoints("streak_{0}", shown);
    }

    /// <param name="sentence">Name of the text, without the prefix of the window. Its number is the number of things in the sentence.</param>
    void AddPoints(string sentence, List<PrelosePointData> points)
    {
        if (points.Count == 0) return;
        object[] names = [.. points.Select(static point => GetRedName(point.Localization)).Distinct()];
        string text = LocalizationManager.GetTranslation(TextKey + string.Format(CultureInfo.InvariantCulture, sentence, names.Length));
        _pointsStage.Init(points, string.Format(CultureInfo.InvariantCulture, text, names));
        _stages.Enqueue(_pointsStage);
    }
}
