using System.Numerics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.content;
using model.user;
using rewards;
using views;
using views.kit.flares;

namespace leaderboards;

/// <summary>
/// A board of players. Only visible rows exist, however many players there are. The player's own row is always visible: it is held at the edge if its
/// place is out of view. If they have gained places since their last visit, the row climbs.
/// </summary>
public partial class LeaderboardComponent : BaseViewCoreController
{
    const float ScrollTime = 1, ShineTime = 1;

    [Bound] ListView _list;

    /// <summary>The player's own row. If missing, the player has an ordinary row.</summary>
    [Bound] LeaderboardItemPresenter? _ownItem;

    [Bound] Node? _boardSpinner, _noPlayersObject;

    /// <summary>Explains the reward of a place.</summary>
    [Bound] RewardBubblePresenter? _rewardBubble;

    /// <summary>Whether players without points win nothing.</summary>
    [Bound] bool _paysOnlyForPoints;

    /// <summary>Whether the board opens at the best players instead of the player's own place.</summary>
    [Bound] bool _opensAtTop;

    readonly List<LeaderboardPlayer> _players = [];
    IReadOnlyList<LeaderboardEventReward> _rewards = [];
    LeaderboardPlayer? _user;
    Sequence? _shine;

    /// <summary>Rows from the top. Fractional during the climb.</summary>
    float _userPlace;

    /// <summary>The players in the order of their places.</summary>
    public IReadOnlyList<LeaderboardPlayer> Players => _players;

    /// <summary>Returns the first row if it is visible.</summary>
    public Node? BestRow => _user?.Index == 0 ? PlayerPresenter?.Node : _list.GetRow(0);

    /// <summary>The player's own row; null if the board does not contain them.</summary>
    public LeaderboardItemPresenter? PlayerPresenter { get; private set; }

    /// <summary>Raised when a row is filled, which can happen repeatedly.</summary>
    public event Action<LeaderboardItemPresenter>? ItemShown;

    /// <summary>Shows that the board is still loading.</summary>
    public void ShowSpinner()
    {
        if (_boardSpinner != null) _boardSpinner.ActiveSelf = true;
        if (_noPlayersObject != null) _noPlayersObject.ActiveSelf = false;
    }

    /// <param name="lastShown">The board when the player last saw it. The climb starts at their place there. Null or empty for no animation.</param>
    /// <param name="rewards">The rewards of the places.</param>
    public void Show(IEnumerable<LeaderboardPlayer> players, IReadOnlyList<LeaderboardPlayer>? lastShown = null,
        IReadOnlyList<LeaderboardEventReward>? rewards = null)
    {
        _climb?.Kill();
        // The row below the bubble is about to move.
        _rewardBubble?.Hide();
        _players.Clear();
        _players.AddRange(players);
        _rewards = rewards ?? [];
        _user = _players.Find(IsUser);
        CalcAndSortUser(_players, _user);
        if (_boardSpinner != null) _boardSpinner.ActiveSelf = false;
        if (_noPlayersObject != null) _noPlayersObject.ActiveSelf = _players.Count == 0;
        _list.Show<LeaderboardItemPresenter>(_players.Count, FillRow);
        // Created last, so that the player's own row is drawn above the others.
        ShowUser();
        if (_opensAtTop) _list.ScrollTo(0, place: 0);
        else if (_user != null) _list.ScrollTo(_user.Index);
        if (_user != null && lastShown?.FirstOrDefault(IsUser) is { } before) ClimbFrom(before.Score);
    }

    /// <summary>Makes the visible rewards shine one by one, now and occasionally afterwards.</summary>
    public void FlareAnimation()
    {
        _shine?.Kill();
        var rows = _list.ShownRows.Where(index => _players[index] != _user).Select(index => _list.GetRow(index)!.Require<LeaderboardItemPresenter>());
        if (_user != null) rows = rows.Append(PlayerPresenter!);
        var fromTop = rows.OrderByDescending(static row => row.Node.Position.Y);
        _shine = FlareUtility.GetFlaresSequence(fromTop.Select(static row => row.Flare).OfType<UIFlare>(), moveTime: ShineTime);
    }

    /// <summary>Scrolls to the top of the board.</summary>
    public Tween MakeTopScrollAnimation(float delay = 0, Action? callback = null)
    {
        float way = _list.Content.AnchoredPosition.Y, duration = Math.Clamp(way / _list.LineHeight * 0.05f, 0.4f, 2.5f);
        return _list.Content.TweenAnchoredY(0, duration).After(delay).OnComplete(() => callback?.Invoke());
    }

    /// <summary>Scrolls to the player's place while their row is held at an edge. Returns false if it is in its place already.</summary>
    public bool TryScrollToUser()
    {
        if (_user == null || MathF.Abs(GetUserTop() - GetHeldUserTop()) < 1) return false;
        float place = _list.GetScrollPosition(_user.Index);
        _list.StopMovement();
        To.Value(() => _list.VerticalPosition, value => _list.VerticalPosition = value, place, ScrollTime).WithTarget(this);
        return true;
    }

    /// <summary>Inserts an element between two rows. The rows below move down.</summary>
    /// <param name="divider">Anchored at its upper edge.</param>
    /// <param name="index">The row that follows it.</param>
    public void ShowDivider(Node divider, int index)
    {
        divider.ActiveSelf = index > 0 && index < _players.Count;
        float gap = divider.ActiveSelf ? divider.Size.Y + _list.Spacing.Y : 0;
        _list.SetGap(index, gap);
        divider.SetParent(_list.Content, keepWorldPlace: false);
        divider.AnchoredPosition = new Vector2(0, gap - _list.GetTop(index));
    }

    /// <summary>Shows the reward of the first place.</summary>
    public void ForceShowFirstPlaceBubble()
    {
        if (BestRow?.Get<LeaderboardItemPresenter>() is { } first) ShowRewardBubble(first);
    }

    protected virtual bool IsUser(LeaderboardPlayer player) => player.God;

    protected virtual void CalcAndSortUser(List<LeaderboardPlayer> players, LeaderboardPlayer? user)
    {
        players.CalcPositions();
        players.SortForUser(user);
    }

    protected override void OnLateUpdate()
    {
        UpdateUserItemPosition();
        if (IsAnimate) MakeRoom();
    }

    void ShowUser()
    {
        if (PlayerPresenter != null) PlayerPresenter.Node.ActiveSelf = _user != null;
        if (_user == null) return;
        PlayerPresenter ??= CreateUserItem();
        Fill(PlayerPresenter, _user);
        _userPlace = _user.Index;
    }

    LeaderboardItemPresenter CreateUserItem()
    {
        var row = (_ownItem?.Node ?? _list.Item).Clone(_list.Node);
        row.ActiveSelf = true;
        return row.Require<LeaderboardItemPresenter>();
    }

    void FillRow(LeaderboardItemPresenter row, int index)
    {
        row.Node.ActiveSelf = _players[index] != _user;
        if (!row.Node.ActiveSelf) return;
        Fill(row, _players[index]);
    }

    void Fill(LeaderboardItemPresenter row, LeaderboardPlayer player)
    {
        row.RewardClicked -= ShowRewardBubble;
        row.RewardClicked += ShowRewardBubble;
        bool isPaid = !_paysOnlyForPoints || player.Score > 0;
        row.Init(player, player == _user, isPaid ? _rewards.FirstOrDefault(reward => reward.Contains(player.Index)) : null);
        ItemShown?.Invoke(row);
    }

    /// <summary>Moves the player's row to its place, or to the nearest edge if that is out of view.</summary>
    void UpdateUserItemPosition()
    {
        if (_user == null) return;
        var row = PlayerPresenter!.Node;
        float top = GetHeldUserTop();
        row.AnchorMin = new Vector2(row.AnchorMin.X, 1);
        row.AnchorMax = new Vector2(row.AnchorMax.X, 1);
        row.AnchoredPosition = new Vector2(row.AnchoredPosition.X, -top - (1 - row.Pivot.Y) * row.Size.Y);
    }

    /// <summary>Returns the distance from the top of the view to the player's place.</summary>
    float GetUserTop() => _list.GetTop(_userPlace) - _list.Content.AnchoredPosition.Y;

    /// <summary>Returns the same distance for the row itself, which stays in view.</summary>
    float GetHeldUserTop() => Math.Clamp(GetUserTop(), 0, Math.Max(_list.Node.Size.Y - PlayerPresenter!.Node.Size.Y, 0));

    void ShowRewardBubble(LeaderboardItemPresenter row)
    {
        if (_rewardBubble == null || row.Reward == null || IsAnimate) return;
        _rewardBubble.Init(row.Reward.rewardModel, autoHide: true);
        _rewardBubble.ShowAt(row.BubbleAnchor);
    }
}
