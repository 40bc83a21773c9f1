using System.Numerics;
using engine.scene;
using engine.ui;
using engine.ui.controls;
using model.config;
using views;
using views.kit.lists;

namespace clans.chat;

/// <summary>
/// The entries of the chat. Only those near the visible area have a view, which is reused. New entries appear at the bottom, older ones above what
/// the player is reading.
/// </summary>
public sealed class ChatScroll : BaseViewCoreController, IListViewDataSource
{
    /// <summary>Distance from the start at which older entries are loaded.</summary>
    const float LoadOffset = 2000;

    /// <summary>Distance from the end within which the list scrolls to new entries, and the seconds that this takes.</summary>
    const float EndOffset = 300, ScrollTime = 0.25f;

    static readonly IndexPath First = new(0, 0);

    readonly List<IClanMessage> _messages = [];
    readonly Dictionary<IClanMessage, float> _heights = [];
    readonly Dictionary<ClanMessageType, Stack<BaseClanMessagePresenter>> _spare = [];
    readonly HashSet<BaseClanMessagePresenter> _shown = [];
    [Bound] ListViewBase _listViewBase;
    [Bound] ScrollView _scrollView;

    /// <summary>The templates of the entries.</summary>
    [Bound] Dictionary<ClanMessageType, BaseClanMessagePresenter> _presenters;

    [Bound] float _spacing = 10;
    ChatTabController _chat = null!;
    float _roomBelow;

    public IEnumerable<BaseClanMessagePresenter> Shown => _shown;

    bool IsAtEnd => _scrollView.Content.Size.Y - _listViewBase.GetVisiblePosition().Max.Y < EndOffset;

    public void Init(ChatTabController chat)
    {
        _chat = chat;
        _listViewBase.SetDataSource(this);
        _messages.AddRange(chat.Messages.Messages.Where(CanShow));
        _listViewBase.ReloadData();
        _listViewBase.ScrollToBottom();
        chat.Messages.Added += Add;
        chat.Messages.OlderAdded += AddOlder;
        chat.Messages.Removed += Remove;
    }

    /// <summary>Scrolls to the newest entry, even if the player has scrolled away.</summary>
    public void ScrollToEnd() => _scrollView.TweenPosition(Vector2.Zero, ScrollTime);

    /// <summary>Moves the lower edge up, so that a line below the entries does not cover the newest one.</summary>
    public void LeaveRoom(float height)
    {
        bool wasAtEnd = IsAtEnd;
        var change = new Vector2(0, height - _roomBelow);
        _roomBelow = height;
        Node.SizeDelta -= change;
        Node.AnchoredPosition += change * Node.Pivot;
        if (wasAtEnd) _listViewBase.ScrollToBottom();
    }

    public int GetCellsCount(int sectionIndex) => _messages.Count;

    public Vector2 GetCellDimension(IndexPath indexPath)
    {
        var message = _messages[indexPath.CellIndex];
        if (!_heights.TryGetValue(message, out float height))
            _heights[message] = height = _presenters[message.Type].GetHeight(message, _listViewBase.Node.Size.X) + _spacing;
        return new Vector2(_listViewBase.Node.Size.X, height);
    }

    public void GetCellView(IndexPath indexPath, Action<Node> take)
    {
        var message = _messages[indexPath.CellIndex];
        if (!_spare.TryGetValue(message.Type, out var spare)) _spare[message.Type] = spare = new Stack<BaseClanMessagePresenter>();
        if (!spare.TryPop(out var row)) row = _presenters[message.Type].Node.Clone(Node).Require<BaseClanMessagePresenter>();
        _shown.Add(row);
        take(row.Node);
        row.Init(message, _chat);
        if (!message.Shown && _chat.Messages.IsLoaded) row.ShowAnimation();
        message.Shown = true;
        BaseUIController.TriggerCustomEvent($"messageShown_{message.Type}");
    }

    public void ReleaseCellView(IndexPath indexPath, Node cellView)
    {
        var row = cellView.Require<BaseClanMessagePresenter>();
        _shown.Remove(row);
        _spare[row.MessageModel.Type].Push(row);
        cellView.SetParent(Node, keepWorldPlace: false);
        cellView.ActiveSelf = false;
    }

    /// <summary>Moves a few entries to the bottom, above the input field.</summary>
    public Vector2 GetSectionHeaderDimension(int sectionIndex)
    {
        float room = _listViewBase.Node.Size.Y;
        for (int i = _messages.Count - 1; i >= 0 && room > 0; i--) room -= GetCellDimension(new IndexPath(0, i)).Y;
        return room > 0 ? new Vector2(_listViewBase.Node.Size.X, room) : Vector2.Zero;
    }

    public void GetSectionHeaderView(int sectionIndex, Action<Node> take) => take(new Node("room"));

    /// <summary>Also fills the chat if most of the newest entries are hidden.</summary>
    protected override void OnLateUpdate()
    {
        if (_chat?.Messages is { IsLoaded: true, HasOlder: true } && _listViewBase.GetVisiblePosition().Min.Y < LoadOffset) _chat.LoadOlder();
    }

    protected override void OnDestroy()
    {
        if (_chat == null) return;
        _chat.Messages.Added -= Add;
        _chat.Messages.OlderAdded -= AddOlder;
        _chat.Messages.Removed -= Remove;
    }

    bool CanShow(IClanMessage message) => _presenters.ContainsKey(message.Type);

    void Add(IReadOnlyList<IClanMessage> added)
    {
        bool follows = IsAtEnd && !_chat.IsReporting;
        Insert(_messages.Count, added);
        if (!follows) return;
        if (_chat.IsSeen) ScrollToEnd();
        else _listViewBase.ScrollToBottom();
    }

    void AddOlder(IReadOnlyList<IClanMessage> older)
    {
        foreach (var message in older) message.Shown = true;
        Insert(0, older);
    }

    void Insert(int place, IReadOnlyList<IClanMessage> added)
    {
        IClanMessage[] messages = [.. added.Where(CanShow)];
        if (messages.Length == 0) return;
        _messages.InsertRange(place, messages);
        _listViewBase.Add(First with { CellIndex = place }, messages.Length);
    }

    void Remove(IClanMessage message)
    {
        int place = _messages.IndexOf(message);
        if (place < 0) return;
        _messages.RemoveAt(place);
        _heights.Remove(message);
        _listViewBase.Remove(First with { CellIndex = place });
    }
}
