using model.config;

namespace backend.clans;

/// <summary>
/// Simulates members of a clan while real players are in it: they answer messages and requests for lives, ask for lives themselves, chat, bring
/// presents, join and leave.
/// </summary>
sealed class ClanLife(ClanRegister register, Random random)
{
    /// <summary>Seconds in which each thing can happen at most once, and the longest time that is simulated afterwards.</summary>
    const long Step = 10, Longest = 8 * 60 * 60;

    /// <summary>Minimum seconds before a member answers.</summary>
    const long Reaction = 6;

    /// <summary>Below the first number, players soon join the clan; above the second, members sometimes leave.</summary>
    const int Some = 4, Many = 12;

    const int FreePlaces = 2;

    /// <summary>Seconds in which a member restores at most one territory.</summary>
    const long Restoration = 30 * 24 * 60 * 60;

    readonly Dictionary<string, long> _lived = [];
    (string Id, int Stars)[]? _territories;

    string _clan = "";
    long _now;
    ClanModel? _description;
    List<ClanPlayer> _members = [];

    ClansModel Rules => register.Rules;

    /// <summary>Reads the territories in their order, with the number of won levels whose stars suffice to complete each of them.</summary>
    public static (string Id, int Stars)[] ReadTerritories()
    {
        var costs = Configuration.Read("quests.json")["QuestModel"]!["Quests"]!
            .ToLookup(static task => (string)task["territoryId"]!, static task => (int)task["cost"]!);
        int stars = 0;
        return
        [
            .. Configuration.Read("world.json")["Territories"]!.Select(static territory => (string)territory["ID"]!)
                .Select(id => (id, stars += costs[id].Sum())),
        ];
    }

    /// <summary>Creates an id from random numbers, so that a seed repeats it.</summary>
    public static string MakeId(Random random)
    {
        byte[] bytes = new byte[16];
        random.NextBytes(bytes);
        return new Guid(bytes).ToString();
    }

    /// <summary>Creates a simulated player.</summary>
    public static ClanPlayer Invent(Random random, long now, string country)
    {
        string id = MakeId(random);
        var looks = new Opponent(id, 0);
        string name = random.Next(3) switch
        {
            0 => looks.Name,
            1 => $"{looks.Name}{random.Next(1, 99)}",
            _ => $"{looks.Name} {(char)('A' + random.Next(26))}.",
        };
        return new ClanPlayer(id, name, looks.Avatar, random.Next(5) == 0 ? UserFrame.Golden : UserFrame.Default, random.Next(4) == 0 ? random.Next(1, 5) : 0,
            random.Next(20, 60), Crowns: 0, country, Version: "", now, Zeal: random.Next(1, 9), Clan: "", ClanPlayerRole.Default,
            Entered: 0, Helps: 0, Asked: 0);
    }

    public void GoOn(string clan, long now)
    {
        if (!_lived.TryGetValue(clan, out long lived))
            lived = register.GetMessages(clan, "1 ORDER BY id DESC LIMIT 1") is [var last] ? last.Date : now - Longest;
        if (now - lived < Step) return;
        _clan = clan;
        Look(now);
        for (_now = Math.Max(lived, now - Longest) + Step; _now <= now; _now += Step)
        {
            if (_description == null) return;
            Play();
            _lived[clan] = _now;
        }
    }

    /// <summary>Reloads the members of the clan.</summary>
    void Look(long now)
    {
        _description = register.FindClan(_clan, now);
        _members = register.GetMembers(_clan);
    }

    void Play()
    {
        foreach (var member in _members.Where(member => member.IsCalling(_now, Rules)).ToArray())
            if (Happens(member.IsPerson ? 0.3 : 0.02) && Choose() is { } helper) register.GiveLife(helper, member, _now);
        if (Happens(0.35)) Reply();
        if (Happens(0.15)) LetIn();
        if (Happens(0.004) && Choose() is { } talker) Say(talker, ClanTalk.Small);
        if (Happens(0.002) && Choose() is { } friend) register.Write(_clan, friend.Id, ClanMessageType.StickerMessage, Pick(Rules.Stickers).Id, _now);
        if (Happens(0.004) && Choose() is { Asked: var asked } needy && _now - asked > Rules.RequestCountdown * 60)
        {
            register.CallForLives(needy, _now);
            Look(_now);
        }
        if (Happens(0.0006) && Choose() is { } giver) register.Improve(_clan, giver.Id, Pick(Rules.ImproveRewards), _now);
        if (Happens(0.0004) && Choose() is { } builder) TellRestoration(builder);
        // Players who only look at a clan must see it as in the list.
        if (!_members.Exists(member => member.IsPerson && member.Entered <= _now)) return;
        if (Happens(_members.Count < Some ? 0.15 : _members.Count < Many ? 0.03 : 0.0004)) Come();
        if (_members.Count > Many && Happens(0.0003) && Choose() is { Manages: false } leaver)
        {
            register.Leave(leaver, ClanMessageType.PlayerLeft, _now);
            Look(_now);
        }
    }

    /// <summary>Tells of the last territory that the member's stars suffice for.</summary>
    void TellRestoration(ClanPlayer builder)
    {
        var restored = Array.FindLast(_territories ??= ReadTerritories(), territory => territory.Stars <= builder.Levels);
        if (restored.Id != null && register.CountMessages(builder, _now - Restoration, ClanMessageType.LocationMessage) == 0)
            register.Write(_clan, builder.Id, ClanMessageType.LocationMessage, restored.Id, _now);
    }

    /// <summary>Lets a member answer the last message of a real player, or greet them.</summary>
    void Reply()
    {
        if (register.GetMessages(_clan, "type IN (1, 8, 103) AND date <= @1 ORDER BY id DESC LIMIT 1", _now) is not [var last] || _now - last.Date < Reaction)
            return;
        if (_members.Find(member => member.Id == last.UserId) is not { IsPerson: true } person || Choose() is not { } answerer) return;
        if (last.Type == ClanMessageType.StickerMessage) register.Write(_clan, answerer.Id, ClanMessageType.StickerMessage, Pick(Rules.Stickers).Id, _now);
        else Say(answerer, last.Type == ClanMessageType.PlayerAdded ? ClanTalk.Welcome : ClanTalk.GetReplies(last.Message), person.Name);
    }

    /// <summary>Accepts a request to join, unless a real player has to decide.</summary>
    void LetIn()
    {
        if (register.GetRequests(_clan) is not [var first, ..] || !_members.Exists(static member => member is { Manages: true, IsPerson: false })) return;
        if (register.FindPlayer(first) is { Clan: "" } player && register.HasRoom(_clan)) register.Join(player, _clan, ClanPlayerRole.Default, _now);
        else register.DropRequest(first, _clan);
        Look(_now);
    }

    /// <summary>Lets a simulated player join, or ask to join a private clan. The last places are kept for real players.</summary>
    void Come()
    {
        if (_members.Count >= Rules.MaxClanPlayers - FreePlaces || register.GetRequests(_clan).Length > 2) return;
        var newcomer = Invent(random, _now, _description!.CCode);
        register.Save(newcomer);
        if (_description.Type == ClanType.Private) register.Ask(newcomer, _clan, _now);
        else register.Join(newcomer, _clan, ClanPlayerRole.Default, _now);
        Look(_now);
    }

    void Say(ClanPlayer speaker, ClanTalk.Lines lines, string name = "")
    {
        var said = register.GetMessages(_clan, "type = @1 AND date <= @2 ORDER BY id DESC LIMIT 4", (int)ClanMessageType.PlayerMessage, _now);
        string[] all = [.. (_description!.CCode == "DE" ? lines.German : lines.English).Select(line => line.Replace("{X}", name))];
        // Don't repeat recent messages.
        string[] fresh = [.. all.Where(line => !said.Exists(message => message.Message == line))];
        register.Write(_clan, speaker.Id, ClanMessageType.PlayerMessage, Pick(fresh.Length > 0 ? fresh : all), _now);
    }

    /// <summary>Returns a simulated member, online if possible; null if the clan has none.</summary>
    ClanPlayer? Choose()
    {
        var others = _members.FindAll(static member => !member.IsPerson);
        var there = others.FindAll(member => member.IsThere(_now));
        return there.Count > 0 ? Pick(there) : others.Count > 0 ? Pick(others) : null;
    }

    bool Happens(double chance) => random.NextDouble() < chance;
    T Pick<T>(IReadOnlyList<T> list) => list[random.Next(list.Count)];
}
