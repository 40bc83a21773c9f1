using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using model.config;
using views;

namespace clans.chat;

/// <summary>An entry of the chat in the list. It is used again for others of its kind.</summary>
public abstract class BaseClanMessagePresenter : BaseViewCoreController
{
    const string DeletedPlayerIcon = "profile_avatar_Mascot";
    const float AppearTime = 0.3f;

    [Bound] Label _text;

    /// <summary>Grows out of its place when the entry is new.</summary>
    [Bound] Node _body;

    public IClanMessage MessageModel { get; private set; } = null!;
    public ChatTabController Chat { get; private set; } = null!;

    protected static ClansController Clans => Features.Get<ClansController>();
    protected static string UserId => SystemController.User.statisticData.userId ?? "";

    protected bool IsOwn => MessageModel.UserId == UserId;

    /// <summary>How high an entry is in a list of that width. Asked of the model that all entries are copies of.</summary>
    public virtual float GetHeight(IClanMessage message, float width) => Node.Size.Y;

    public virtual void Init(IClanMessage message, ChatTabController chat)
    {
        (MessageModel, Chat) = (message, chat);
        _body.Scale = Vector2.One;
    }

    /// <summary>Something that several entries show has changed: who is there, or how far a call for lives has come.</summary>
    public virtual void Refresh() { }

    public void ShowAnimation() => _body.TweenScale(1, AppearTime).From(new Vector2(0.4f)).WithEase(Ease.OutBack);

    protected Label Text => _text;
    protected Node Body => _body;

    /// <summary>A translated line about members, whose names are printed as they are.</summary>
    protected void PrintLine(string text, string x, string y = "") =>
        _text.Text = string.Join(Emphasize(x), text.Split("{X}").Select(part => part.Replace("{Y}", Emphasize(y))));

    /// <summary>Somebody who is no longer in the clan has no name and the mascot's picture.</summary>
    protected ClanPlayerModel FindPlayer(string id) => Chat.Clan?.GetUserPlayer(id)
        ?? new ClanPlayerModel { Id = id, Name = LocalizationManager.GetTranslation("clan_chat_player_delete"), Icon = DeletedPlayerIcon };

    /// <summary>How the player is called in his own entries.</summary>
    protected string FindName(string id) => id == UserId ? LocalizationManager.GetTranslation("clan_chat_messege_you") : FindPlayer(id).Name;

    static string Emphasize(string name) => $"<font=\"Title\">{RichText.Literal(name)}</font>";
}
