using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using views;

namespace events.battleroyal;

/// <summary>The lake of lava, with rows of rocks and the players on them.</summary>
public sealed class BattleRoyalSceneContentController : BaseViewCoreController
{
    /// <summary>Number of visible falls per step, so that they can be followed.</summary>
    const int MostFalling = 3;

    /// <summary>Drawing orders: icons are in front of everything in the lake, and falling players are behind the others.</summary>
    const int FrontOrder = 40, LavaOrder = 20;

    /// <summary>Speed until everyone has landed, and the time at which that ends.</summary>
    const float Haste = 1.5f, HasteEnd = 3;

    /// <summary>Seconds after the player's jump before the others follow, and seconds between further jumps and falls.</summary>
    const float AfterPlayer = 0.55f, JumpStep = 0.05f, FallStep = 0.2f;

    const double LakeStart = 2.9;
    const float LakeTime = 0.8f;

    /// <summary>Template for the rocks, one for each level of the battle.</summary>
    [Bound] PlatformBR _platform;

    [Bound] RewardAreaBR _reward;
    [Bound] PlayerIconBR _playerIcon;

    /// <summary>Shows the number of players who are not visible.</summary>
    [Bound] SortingGroup _others;
    [Bound] Label _othersCount;

    readonly List<PlatformBR> _platforms = [];
    readonly List<PlayerIconBR> _icons = [];
    BattleRoyalEventController _controller = null!;
    PlatformBR _currentPlatform = null!;
    PlatformBR? _nextPlatform;
    int _stageIndex, _canDie;

    /// <summary>Number of the row in front of the player. Fractional during a jump.</summary>
    float _view;

    /// <summary>Raised when the player taps a row of rocks or the treasure.</summary>
    public event Action<PlatformBR>? PlaceClicked;

    /// <summary>Shows the lake as the player last saw it.</summary>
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

    /// <summary>Shows the players in the same row, and those who are about to fall.</summary>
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

    /// <summary>Animates a won level: the player and others jump on, some fall, and the rocks behind them sink.</summary>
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

    /// <summary>Animates a lost level: the player and some others fall, and the rest jump on.</summary>
    public Sequence FailAnimation()
    {
        var sequence = new Sequence().WithTarget(this);
        PlayerIconBR[] fallers = [.. _icons.Take(MostFalling)];
        NextPlatformJump(sequence, 1, [.. _icons.Except(fallers)], waitAfterPlayer: false);
        DieJump(sequence, 2, fallers);
        _currentPlatform.PlatformDown(sequence, 2.8);
        return sequence;
    }

    /// <summary>Returns the position for a tutorial: "middle" is the middle of the lake, anything else the treasure.</summary>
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
            // If the player falls, their place stays free.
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
