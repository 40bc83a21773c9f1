using engine.scene;
using engine.ui.controls;

namespace clans.chat;

/// <summary>A member's text. Other members can report it.</summary>
public sealed class PlayerTextMessagePresenter : PlayerMessagePresenter
{
    /// <summary>Total space on both sides of the text within the bubble.</summary>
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

    /// <summary>The target for reports.</summary>
    public Node Bubble => Body;

    protected override void OnCreate() => _button.Clicked.Add(() => Chat.OfferReport(this));
}
