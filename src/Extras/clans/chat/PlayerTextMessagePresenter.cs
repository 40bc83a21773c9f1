using engine.scene;
using engine.ui.controls;

namespace clans.chat;

/// <summary>What a member has written, letter by letter. Others can complain about it.</summary>
public sealed class PlayerTextMessagePresenter : PlayerMessagePresenter
{
    /// <summary>Room beside the text within the bubble, on both sides together.</summary>
    [Bound] float _textMargin = 56;

    [Bound] Button _button;

    public override float GetHeight(IClanMessage message, float width)
    {
        Text.Text = message.Message;
        return base.GetHeight(message, width) + Text.Measure(BodyWidth(width) - _textMargin).Y;
    }

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        Text.Text = message.Message;
        _button.Interactable = !IsOwn;
    }

    /// <summary>What others can complain about.</summary>
    public Node Bubble => Body;

    protected override void OnCreate() => _button.Clicked.Add(() => Chat.OfferReport(this));
}
