using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using views;

namespace events.battleroyal;

/// <summary>The lake of lava with the rows of rocks across it, and those who are on their way.</summary>
public sealed class BattleRoyalSceneContentController : BaseViewCoreController
{
    /// <summary>How many players fall at a time. Nobody could follow more.</summary>
    const int MostFalling = 3;

    /// <summary>Icons lie before everything in the lake, the player's own before the others; who falls comes down behind those who stay.</summary>
    const int FrontOrder = 40, LavaOrder = 20;

    /// <summary>Until everybody has landed it goes faster.</summary>
    const float Haste = 1.5f, HasteEnd = 3;

    /// <summary>The player jumps first and alone, then the others, one after the other.</summary>
    const float AfterPlayer = 0.55f, JumpStep = 0.05f, FallStep = 0.2f;

    const double LakeStart = 2.9;
    const float LakeTime = 0.8f;

    /// <summary>Copied for every level that has to be won.</summary>
    [Bound] PlatformBR _platform;

    [Bound] RewardAreaBR _reward;
    [Bound] PlayerIconBR _playerIcon;

    /// <summary>How many there are besides those who are seen.</summary>
    [Bound] SortingGroup _others;
    [Bound] Label _othersCount;

    readonly List<PlatformBR> _platforms = [];
    readonly List<PlayerIconBR> _icons = [];
    BattleRoyalEventController _controller = null!;
    PlatformBR _currentPlatform = null!;
    PlatformBR? _nextPlatform;
    int _stageIndex, _canDie;

    /// <summary>The row before the player, between two of them while he moves on.</summary>
    float _view;

    /// <summary>The player asks what a row of rocks is about, or the treasure.</summary>
    public event Action<PlatformBR>? PlaceClicked;

    /// <summary>Shows the lake as the player saw it last.</summary>
    public void Init(BattleRoyalEventController controller)
    {
        _controller = controller;
        for (int i = 0; i < controller.Proto.StagesCount; i++)
        {
            var row = _platform.Node.Clone(_platform.Node.Parent!).Require<PlatformBR>();
            row.Node.ActiveSelf = true;
            _platforms.Add(row);
        }
        _platforms.Add(_reward);
        foreach (var place in _platforms) place.Clicked += asked => PlaceClicked?.Invoke(asked);
        var data = controller.Data;
        _stageIndex = Math.Clamp(data.PreviousStage == data.CurrentStage ? data.CurrentStage : data.CurrentStage - 1, 0, controller.Proto.StagesCount);
        (_currentPlatform, _nextPlatform) = (_platforms[_stageIndex], _platforms.ElementAtOrDefault(_stageIndex + 1));
        for (int i = 0; i < _stageIndex; i++) _platforms[i].SetSunken();
        LookAt(_stageIndex);
    }

    /// <summary>Those who stand where the player does, and those who are about to fall.</summary>
    public void ShowPlayers()
    {
        var survivors = _controller.Survivors;
        var fallen = _controller.ChooseFallen(MostFalling);
        _canDie = fallen.Count;
        int seen = Math.Min(survivors.Count, _currentPlatform.SpawnPoints.Count - MostFalling);
        foreach (var (i, player) in survivors.Take(seen).Concat(fallen).Index())
        {
            var icon = _playerIcon.Node.Clone(_currentPlatform.SpawnPoints[i]).Require<PlayerIconBR>();
            icon.Node.ActiveSelf = true;
            icon.Node.LocalPosition = Vector2.Zero;
            icon.Init(player, FrontOrder - i);
            icon.ShowAnimation();
            _icons.Add(icon);
        }
        _others.SortingOrder = FrontOrder + 1;
        ShowOthers(_currentPlatform, survivors.Count - seen);
    }

    /// <summary>The player has won a level: he jumps on with the others, some fall, and the rocks behind them sink.</summary>
    public Sequence ProgressAnimation()
    {
        var sequence = new Sequence().WithTarget(this).AtSpeed(Haste);
        PlayerIconBR[] fallers = [.. _icons.TakeLast(_canDie)];
        NextPlatformJump(sequence, 1, [.. _icons.SkipLast(_canDie)], waitAfterPlayer: true);
        DieJump(sequence, 2.5, fallers);
        _currentPlatform.PlatformDown(sequence, 2.8);
        sequence.InsertCall(HasteEnd, () => sequence.TimeScale = 1)
            .Insert(LakeStart, To.Value(() => _view, LookAt, _stageIndex + 1, LakeTime).WithEase(Ease.InOutQuad));
        return sequence;
    }

    /// <summary>The player has lost: he falls with some others, and the rest jump on without him.</summary>
    public Sequence FailAnimation()
    {
        var sequence = new Sequence().WithTarget(this);
        PlayerIconBR[] fallers = [.. _icons.Take(MostFalling)];
        NextPlatformJump(sequence, 1, [.. _icons.Except(fallers)], waitAfterPlayer: false);
        DieJump(sequence, 2, fallers);
        _currentPlatform.PlatformDown(sequence, 2.8);
        return sequence;
    }

    /// <summary>Where lessons point: "middle" is that of the lake, anything else the treasure.</summary>
    public Vector2 GetTutorialPos(string elementName) =>
        elementName == "middle" ? Vector2.Lerp(_currentPlatform.Node.Position, _reward.Node.Position, 0.5f) : _reward.BubblePoint.Position;

    void NextPlatformJump(Sequence sequence, double start, PlayerIconBR[] players, bool waitAfterPlayer)
    {
        if (_nextPlatform is not { } next) return;
        string count = _othersCount.Text;
        sequence.InsertCall(start, () => _others.Node.ActiveSelf = false);
        double time = start;
        foreach (var (i, player) in players.Index())
        {
            // Without the player, his own place stays free.
            player.JumpWithLanding(next.SpawnPoints[waitAfterPlayer ? i : i + MostFalling], sequence, time);
            time += i == 0 && waitAfterPlayer ? AfterPlayer : JumpStep;
        }
        if (count != "") sequence.InsertCall(time + 0.8, () => _others.Node.SetParent(next.OthersPoint, keepWorldPlace: false))
            .InsertCall(time + 0.8, () => _others.Node.ActiveSelf = true);
    }

    void DieJump(Sequence sequence, double start, PlayerIconBR[] players)
    {
        foreach (var (i, player) in players.Index()) player.DieJump(_currentPlatform.DiePoints[i], sequence, start + i * FallStep, LavaOrder - i * 3);
        _controller.Data.diedPlayers.AddRange(players.Select(static icon => icon.Player).Where(static player => !player.God));
    }

    void ShowOthers(PlatformBR place, int count)
    {
        _others.Node.SetParent(place.OthersPoint, keepWorldPlace: false);
        _others.Node.ActiveSelf = count > 0;
        _othersCount.Text = count > 0 ? string.Create(CultureInfo.InvariantCulture, $"+{count}") : "";
    }

    void LookAt(float row)
    {
        _view = row;
        foreach (var (i, place) in _platforms.Index()) place.SetDistance(i - row);
    }
}
