using Microsoft.AspNetCore.Http;
using model.config;
using model.requests;

namespace backend.clans;

/// <summary>Activities in a clan: sending and taking lives, the chat, online status, and presents for all members.</summary>
partial class ClanEndpoints
{
    /// <summary>Number of messages per answer.</summary>
    const int Page = 50;

    /// <summary>Maximum number of messages from a player within this number of seconds.</summary>
    const int FloodSeconds = 10, FloodMessages = 8;

    /// <summary>Players only see the lives that wait for themselves.</summary>
    IResult GetLives(ClanLivesRequest request, ClanVisitor visitor) =>
        Answer.Data(request, visitor.FindMember() is not { } asker ? null : _register.GetMembers(asker.Clan).ConvertAll(member => new ClanLiveRequestModel
        {
            Id = visitor.Show(member.Id), Name = member.Name, Icon = member.Icon, UserFrame = member.Frame, SkillLevel = member.Skill, Helps = member.Helps,
            EnterDate = member.Entered, Online = member.IsThere(visitor.Now), LiveRequestDate = member.IsCalling(visitor.Now, Rules) ? member.Asked : 0,
            LiveRequests = member.IsCalling(visitor.Now, Rules) ? [.. _register.GetAnswers(member.Id).Select(visitor.Show)] : [],
            Lives = member.Id == asker.Id ? _register.GetLives(member.Id) : [],
        }));

    bool CallForLives(CallForLivesRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { } player || player.IsCalling(visitor.Now, Rules)) return false;
        _register.CallForLives(player, visitor.Now);
        return true;
    }

    bool GiveLife(SendLiveRequest request, ClanVisitor visitor) =>
        visitor.FindMember() is { } player && visitor.FindMate(player, request.target_user_id) is { } mate && _register.GiveLife(player, mate, visitor.Now);

    /// <summary>Takes the requested number of lives, or the named one.</summary>
    bool TakeLives(TakeLivesRequest request, ClanVisitor visitor)
    {
        int count = request.live_id != null ? 1 : request.count;
        if (count < 0) throw new BadHttpRequestException("The number of lives is negative");
        return visitor.FindMember() is { } player && _register.TakeLives(player, count, request.live_id ?? "");
    }

    /// <summary>Returns messages, newest first: those after the last one that the game has, or the next older ones.</summary>
    IResult GetMessages(ClanMessagesRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { } player) return Answer.Data(request, null);
        var messages = request.from > 0
            ? _register.GetMessages(player.Clan, "id <= @3 ORDER BY id DESC LIMIT @1 OFFSET @2", Page, request.from, long.MaxValue)
            : _register.GetMessages(player.Clan, "id > @1 ORDER BY id DESC LIMIT @2", request.last_id, Page);
        foreach (var message in messages) (message.UserId, message.To) = (visitor.Show(message.UserId), visitor.Show(message.To));
        return Answer.Data(request, messages);
    }

    /// <summary>Sends a text, a sticker, news or only an online status.</summary>
    bool SendMessage(SendClanMessageRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { } player) return false;
        _register.SetSeen(player.Id, visitor.Now);
        if (request.online != null) return true;
        string text = request.message.Trim();
        var type = request.alert == true ? ClanMessageType.LocationMessage : request.type ?? ClanMessageType.PlayerMessage;
        if (!IsAllowed(type, text) || !IsInTime(player, type, visitor.Now)) return false;
        _register.Write(player.Clan, player.Id, type, text, visitor.Now);
        return true;
    }

    bool IsAllowed(ClanMessageType type, string text) => type switch
    {
        ClanMessageType.PlayerMessage => text.Length > 0 && text.Length <= Rules.ChatSymLimit && Manners.IsPlain(text) && !Manners.IsRude(text),
        ClanMessageType.StickerMessage => Rules.Stickers.Exists(sticker => sticker.Id == text),
        ClanMessageType.LocationMessage => _world.Territories.Contains(text),
        ClanMessageType.BattlePass => text.Length < 3,
        ClanMessageType.ChallengeLevel => text == "",
        _ => throw new BadHttpRequestException($"Players cannot send messages of the type {type}"),
    };

    bool IsInTime(ClanPlayer player, ClanMessageType type, long now)
    {
        long pause = type == ClanMessageType.StickerMessage ? Rules.StickerCountdown / 1000 : 0;
        return _register.CountMessages(player, now - FloodSeconds) < FloodMessages && (pause == 0 || _register.CountMessages(player, now - pause, type) == 0);
    }

    /// <summary>Reports a message, once.</summary>
    bool Report(ReportMessageRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { } player) return false;
        if (_register.GetMessages(player.Clan, "id = @1", request.message_id) is not [
            { Type: ClanMessageType.PlayerMessage or ClanMessageType.StickerMessage } message]) return false;
        if (message.UserId == player.Id) return false;
        if (_register.IsNewReport(message.Id, player.Id))
            _register.Write(player.Clan, player.Id, ClanMessageType.PlayerReport, "", visitor.Now, message.UserId);
        return true;
    }

    IResult CheckUpdates(ClanUpdatesRequest request, ClanVisitor visitor) =>
        Answer.Data(request, visitor.FindMember() is { } player && _register.GetChange(player.Clan, visitor.Now) >= request.date ? "yes" : "no");

    IResult GetOnline(ClanOnlineRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { } player) return Answer.Data(request, null);
        return Answer.Data(request, new ClanOnlineModel
        {
            Online = _register.GetMembers(player.Clan)
                .ConvertAll(member => new ClanPlayerOnlineModel { Id = visitor.Show(member.Id), Status = member.IsThere(visitor.Now) ? 1 : 0 }),
        });
    }

    /// <summary>Records that a member has won a level. The player's own progress is sent separately.</summary>
    bool UpdateActivity(ClanActivityRequest request, ClanVisitor visitor) => _register.FindClan(ClanVisitor.Need(request.clan_id, "clan"), visitor.Now) != null;

    /// <summary>
    /// Adds a present for all members. While one of its kind exists, another has to wait, and the game sends it again. The expected end identifies
    /// the present, so that one that is sent again after a lost answer only counts once.
    /// </summary>
    bool Improve(ImproveClanRequest request, ClanVisitor visitor) =>
        visitor.FindMember() is { } player && Rules.GetClanImproveReward(request.improve_type) is { } present
        && _reports.Take($"present {player.Id}", $"{request.improve_type} {request.improve_timeout}", () =>
            _register.Improve(player.Clan, player.Id, present, visitor.Now));
}
