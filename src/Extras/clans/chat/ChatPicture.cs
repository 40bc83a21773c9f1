using engine.draw;
using engine.scene;

namespace clans.chat;

/// <summary>The picture of an entry in the chat, or a spinner until it is loaded.</summary>
public sealed class ChatPicture : Component
{
    [Bound] Image _image;
    [Bound] Node _spinner;
    ClanPictureMessage? _message;

    public Node Picture => _image.Node;

    public void Init(ClanPictureMessage message)
    {
        _message?.Loaded -= Show;
        _message = message;
        message.Loaded += Show;
        message.LoadImage();
        Show();
    }

    protected override void OnDestroy() => _message?.Loaded -= Show;

    void Show()
    {
        _spinner.ActiveSelf = !_message!.ImageLoaded();
        _image.Node.ActiveSelf = _message.ImageLoaded();
        _image.Sprite = _message.Sprite;
    }
}
