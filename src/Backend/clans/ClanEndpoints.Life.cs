using Microsoft.AspNetCore.Http;
using model.config;

namespace backend.clans;

/// <summary>What goes on in a clan: lives given and taken, the chat, who is there, and what members win for all.</summary>
partial class ClanEndpoints
{
    /// <summary>Messages that come at once.</summary>
    const int Page = 50;

    /// <summary>How many messages a player may write, and in how many seconds.</summary>
    const int FloodSeconds = 10, FloodMessages = 8;

    /// <summary>Whose lives wait for whom is nobody else's business.</summary>
    object? GetLives(ClanRequest request) =>
        request.FindMember() is not { } asker ? null : _register.GetMembers(asker.Clan).ConvertAll(member => new ClanLiveRequestModel
        {
            Id = request.Show(member.Id), Name = member.Name, Icon = member.Icon, UserFrame = member.Frame, SkillLevel = member.Skill, Helps = member.Helps,
            EnterDate = member.Entered, Online = member.IsThere(request.Now), LiveRequestDate = member.IsCalling(request.Now, Rules) ? member.Asked : 0,
            LiveRequests = member.IsCalling(request.Now, Rules) ? [.. _register.GetAnswers(member.Id).Select(request.Show)] : [],
            Lives = member.Id == asker.Id ? _register.GetLives(member.Id) : [],
        });

    bool CallForLives(ClanRequest request)
    {
        if (request.FindMember() is not { } player || player.IsCalling(request.Now, Rules)) return false;
        _register.CallForLives(player, request.Now);
        return true;
    }

    bool GiveLife(ClanRequest request) =>
        request.FindMember() is { } player && request.FindMate(player, "target_user_id") is { } mate && _register.GiveLife(player, mate, request.Now);

    /// <summary>Takes as many lives as the request says, or the one that it names.</summary>
    bool TakeLives(ClanRequest request)
    {
        int count = request.Has("live_id") ? 1 : request.GetNumber("count");
        if (count < 0) throw new BadHttpRequestException("Nobody takes less than nothing");
        return request.FindMember() is { } player && _register.TakeLives(player, count, request["live_id"]);
    }

    /// <summary>The newest first: those after the last one that the game has, or those before as many as it has.</summary>
    object? GetMessages(ClanRequest request)
    {
        if (request.FindMember() is not { } player) return null;
        int from = request.GetNumber("from");
        var messages = from > 0
            ? _register.GetMessages(player.Clan, "id <= @3 ORDER BY id DESC LIMIT @1 OFFSET @2", Page, from, long.MaxValue)
            : _register.GetMessages(player.Clan, "id > @1 ORDER BY id DESC LIMIT @2", request.GetLongNumber("last_id"), Page);
        foreach (var message in messages) (message.UserId, message.To) = (request.Show(message.UserId), request.Show(message.To));
        return messages;
    }

    /// <summary>A text, a sticker, some piece of news, or only a sign of life.</summary>
    bool SendMessage(ClanRequest request)
    {
        if (request.FindMember() is not { } player) return false;
        _register.SetSeen(player.Id, request.Now);
        if (request.Has("online")) return true;
        string text = request["message"].Trim();
        var type = request["alert"] != "" ? ClanMessageType.LocationMessage
            : request.Has("type") ? (ClanMessageType)request.GetNumber("type")
            : ClanMessageType.PlayerMessage;
        if (!IsAllowed(type, text) || !IsInTime(player, type, request.Now)) return false;
        _register.Write(player.Clan, player.Id, type, text, request.Now);
        return true;
    }

    bool IsAllowed(ClanMessageType type, string text) => type switch
    {
        ClanMessageType.PlayerMessage => text.Length > 0 && text.Length <= Rules.ChatSymLimit && Manners.IsPlain(text) && !Manners.IsRude(text),
        ClanMessageType.StickerMessage => Rules.Stickers.Exists(sticker => sticker.Id == text),
        ClanMessageType.LocationMessage => _world.Territories.Contains(text),
        ClanMessageType.BattlePass => text.Length < 3,
        ClanMessageType.ChallengeLevel => text == "",
        _ => throw new BadHttpRequestException($"Nobody sends a message of the kind {type}"),
    };

    bool IsInTime(ClanPlayer player, ClanMessageType type, long now)
    {
        long pause = type == ClanMessageType.StickerMessage ? Rules.StickerCountdown / 1000 : 0;
        return _register.CountMessages(player, now - FloodSeconds) < FloodMessages && (pause == 0 || _register.CountMessages(player, now - pause, type) == 0);
    }

    /// <summary>The clan hears of a complaint once.</summary>
    bool Report(ClanRequest request)
    {
        if (request.FindMember() is not { } player) return false;
        if (_register.GetMessages(player.Clan, "id = @1", request.GetLongNumber("message_id")) is not [
            { Type: ClanMessageType.PlayerMessage or ClanMessageType.StickerMessage } message]) return false;
        if (message.UserId == player.Id) return false;
        if (_register.IsNewReport(message.Id, player.Id))
            _register.Write(player.Clan, player.Id, ClanMessageType.PlayerReport, "", request.Now, message.UserId);
        return true;
    }

    object CheckUpdates(ClanRequest request) =>
        request.FindMember() is { } player && _register.GetChange(player.Clan) >= request.GetLongNumber("date") ? "yes" : "no";

    object? GetOnline(ClanRequest request) => request.FindMember() is not { } player ? null : new ClanOnlineModel
    {
        Online = _register.GetMembers(player.Clan)
            .ConvertAll(member => new ClanPlayerOnlineModel { Id = request.Show(member.Id), Status = member.IsThere(request.Now) ? 1 : 0 }),
    };

    /// <summary>A member has won a level. Who it was says so himself elsewhere.</summary>
    bool UpdateActivity(ClanRequest request) => _register.FindClan(request.Need("clan_id"), request.Now) != null;

    /// <summary>A present that comes twice, because the answer to the first was lost, is one.</summary>
    bool Improve(ClanRequest request)
    {
        if (request.FindMember() is not { } player || Rules.GetClanImproveReward(request.GetNumber("improve_type")) is not { } present) return false;
        long ends = request.GetLongNumber("improve_timeout");
        if (ends <= request.Now || ends > request.Now + present.DurationSec + FloodSeconds) return false;
        _register.Improve(player.Clan, player.Id, present.Id, ends, request.Now);
        return true;
    }
}
