/*
 * Fills a bubble with stickers when it is first opened and sends the one that is tapped. Init
 * connects it to the chat and to the button that opens it. Choose then decides between three
 * outcomes: a locked sticker keeps the bubble open, a sending pause shows the countdown bubble,
 * and otherwise the sticker goes to the server while the button shows a spinner.
 */
using core;
using engine.scene;
using engine.tasks;
using views.kit.bubbles;

namespace clans.chat;

/// <summary>All stickers, in a bubble above their button. A tap sends one.</summary>
public sealed class StickerWindowController : StickersTooltipComponent
{
    const string Statistic = "clans_chat_stickers";

    [Bound] StickersWindowItem _item;
    [Bound] Node _container;
    [Bound] TextBubblePresenter _countdownBubble, _refusalBubble;
    ChatTabController _chat = null!;
    ClanButton _stickersButton = null!;
    bool _isFilled;

    static ClansController Clans => Features.Get<ClansController>();
    static ClansStickersController Stickers => Clans.ClansStickersController;

    /// <param name="button">The button that opens it.</param>
    public void Init(ChatTabController chat, ClanButton button)
    {
        (_chat, _stickersButton) = (chat, button);
        button.Button.Clicked.Add(ShowStickerWindow);
        // The button is marked if at least one sticker is won but not yet seen.
        if (Stickers.GetStickers().Exists(static sticker => sticker is { Open: true, Shown: false })) button.ShowNotificator();
        Hided += static () => Clans.SendStatistic(Statistic, "hide");
    }

    void ShowStickerWindow()
    {
        Clans.SendStatistic(Statistic, "icon");
        Clans.SendStatistic(Statistic, "show");
        // Items are created once and reused at later openings.
        if (!_isFilled) Fill();
        _stickersButton.HideNotificator();
        ShowHint(instantHide: false);
    }

    void Fill()
    {
        _isFilled = true;
        foreach (var sticker in Stickers.GetStickers())
        {
            // The item reads Shown for its badge, so it is set up before ShowSticker reports the
            // sticker as seen.
            _item.Node.Clone(_container).Require<StickersWindowItem>().Init(sticker, item => Choose(item).Forget());
            Stickers.ShowSticker(sticker.Id);
        }
    }

    async Task Choose(StickersWindowItem item)
    {
        var sticker = item.StickerModel;
        bool canSend = Stickers.CanSendSticker();
        // The number gives the outcome: 1 for a locked sticker, 0 for one that can be sent, 2 for
        // one that has to wait.
        Clans.SendStatistic(Statistic, "tap_sticker", int8: !sticker.Open ? 1 : canSend ? 0 : 2, str9: sticker.Id);
        if (!sticker.Open)
        {
            BlockClick();
            return;
        }
        HideHint();
        if (!canSend)
        {
            _countdownBubble.Init(autoHide: true);
            _countdownBubble.Show();
            return;
        }
        if (!_chat.CheckInternet()) return;
        _stickersButton.ShowSpinner();
        try
        {
            // A refusal is explained only if there is a reason and the chat is still in view.
            if (await Stickers.SendSticker(sticker.Id)) await _chat.ShowNewest();
            else if (await _chat.ExplainRefusal() is { } reason && _chat.IsSeen)
            {
                _refusalBubble.Init(reason, autoHide: true);
                _refusalBubble.Show();
            }
        }
        finally
        {
            // The wait may outlast this object, so the spinner is touched only if it still exists.
            if (Exists) _stickersButton.HideSpinner();
        }
    }
}
