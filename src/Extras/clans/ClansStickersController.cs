using core;
using engine.tasks;
using model.config;
using server;

namespace clans;

/// <summary>The stickers of the chat: which ones the player has, which are new, and when they can send the next one.</summary>
public sealed class ClansStickersController(ClansController clansController) : BaseController
{
    static ClansModel Model => SystemModel.ClansModel;

    /// <summary>Changes by the player. All other stickers are as configured.</summary>
    static List<ClanStickerModel> Own => SystemController.User.userProfile.stickers;

    /// <summary>Returns the stickers that exist for the player.</summary>
    public List<ClanStickerModel> GetStickers() =>
        [.. Model.Stickers.Select(static sticker => FindOwn(sticker.Id) is { } own ? Copy(sticker, own) : sticker).Where(static sticker => sticker.Available)];

    /// <summary>Adds a sticker that the player has won.</summary>
    public void OpenSticker(string id)
    {
        var own = FindOwn(id);
        if (own == null)
        {
            if (Model.Stickers.Find(sticker => sticker.Id == id) is not { } configured) return;
            Own.Add(own = Copy(configured, configured));
        }
        own.Available = own.Open = true;
        SystemController.UserController.SaveUserData().Forget();
    }

    /// <summary>Marks the sticker as seen.</summary>
    public void ShowSticker(string id)
    {
        if (FindOwn(id) is { Open: true } own) own.Shown = true;
    }

    /// <summary>Returns the milliseconds until the next sticker; 0 or less if it can be sent now.</summary>
    public long GetRemainingStickerSendTime() =>
        SystemController.User.clansData is { } clan
            ? clan.StickerSendTime + Model.StickerCountdown - ServerController.GetServerTimeInMilliseconds().ServerTime
            : 0;

    public bool CanSendSticker() => GetRemainingStickerSendTime() <= 0;

    public async Task<bool> SendSticker(string stickerName)
    {
        bool isSent = await clansController.ChatController.SendSticker(stickerName);
        if (isSent && SystemController.User.clansData is { } clan) clan.StickerSendTime = ServerController.GetServerTimeInMilliseconds().ServerTime;
        clansController.SendStatistic("clans_chat_stickers", "send_sticker", str9: stickerName);
        return isSent;
    }

    static ClanStickerModel? FindOwn(string id) => Own.Find(sticker => sticker.Id == id);

    static ClanStickerModel Copy(ClanStickerModel sticker, ClanStickerModel state) =>
        new() { Id = sticker.Id, HintText = sticker.HintText, Available = state.Available, Open = state.Open, Shown = state.Shown };
}
