using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using model.config;
using views;

namespace clans.chat;

/// <summary>An entry in the list of the chat. Reused for others of the same type.</summary>
public abstract class BaseClanMessagePresenter : BaseViewCoreController
{
    const string DeletedPlayerIcon = "profile_avatar_Mascot";
    const float AppearTime = 0.3f;

    [Bound] Label _text;

    /// <summary>Grows when the entry is new.</summary>
    [Bound] Node _body;

    public IClanMessage MessageModel { get; private set; } = null!;
    public ChatTabController Chat { get; private set; } = null!;

    protected static ClansController Clans => Features.Get<ClansController>();
    protected static string UserId => SystemController.User.statisticData.userId ?? "";

    protected bool IsOwn => MessageModel.UserId == UserId;

    /// <summary>Returns the height of an entry in a list of this width. Called on the template of the entries.</summary>
    public virtual float GetHeight(IClanMessage message, float width) => Node.Size.Y;

    public virtual void Init(IClanMessage message, ChatTabController chat)
    {
        (MessageModel, Chat) = (message, chat);
        _body.Scale = Vector2.One;
    }

    /// <summary>Updates data that several entries share: who is online, or the progress of a request for lives.</summary>
    public virtual void Refresh() { }

    public void ShowAnimation() => _body.TweenScale(1, AppearTime).From(new Vector2(0.4f)).WithEase(Ease.OutBack);

    protected Label Text => _text;
    protected Node Body => _body;

    /// <summary>Shows a translated line about members. Tags in their names are shown as text.</summary>
    protected void PrintLine(string text, string x, string y = "") =>
        _text.Text = string.Join(Emphasize(x), text.Split("{X}").Select(part => part.Replace("{Y}", Emphasize(y))));

    /// <summary>Returns the member. Players who have left the clan have no name, and the picture of the mascot.</summary>
    protected ClanPlayerModel FindPlayer(string id) => Chat.Clan?.GetUserPlayer(id)
        ?? new ClanPlayerModel { Id = id, Name = LocalizationManager.GetTranslation("clan_chat_player_delete"), Icon = DeletedPlayerIcon };

    /// <summary>Returns the name of the player, which differs in their own entries.</summary>
    protected string FindName(string id) => id == UserId ? LocalizationManager.GetTranslation("clan_chat_messege_you") : FindPlayer(id).Name;

    static string Emphasize(string name) => $"<font=\"Title\">{RichText.Literal(name)}</font>";
}
