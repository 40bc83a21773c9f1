/*
 * Plays one side of a scripted evening in a clan, against another process that plays the other
 * side. PlayHost and PlayGuest are counterparts: where one waits for a message, a request or a
 * life, the other produces it, so a step changed in one usually needs a change in the other. Their
 * steps go through Do, which repeats an action and keeps the game running until a condition holds.
 * What the other player did becomes visible through the refreshed chat or the clan loaded again.
 */
using clans;
using clans.chat;
using match3.model;
using model.config;
using model.user;
using server;

namespace tests.clans;

/// <summary>
/// One of two players in the same clan, each with their own game. They only communicate through the servers. Anything that fails is repeated, so that
/// a busy computer only affects the duration.
/// </summary>
sealed class ClanEvening : IDisposable
{
    public const string Host = "Isolde", Guest = "Quentin";
    const string Clan = "Evening Walkers", Greeting = "Good evening!", Answer = "Hello, is there any tea?", Goodbye = "Well played, sleep well";
    const int Level = 30;

    readonly RunningGame _game;
    readonly ClanChat _chat;

    public ClanEvening(string address, string folder)
    {
        // The state is written before the game that loads it is created. The folder's name becomes
        // the player's name, so it has to be Host or Guest, or Find will not recognise the player.
        File.WriteAllText(Path.Combine(folder, "qm_state.json"), RecordJson.Write(new UserData
        {
            MaxCompletedMatch3Level = Level, version = 1_000_000, money = { hard = { Value = 500 } },
            userProfile = { deviceId = $"{Guid.NewGuid()}", userName = Path.GetFileName(folder) }, statisticData = { userId = $"{Guid.NewGuid()}" },
        }));
        _game = new RunningGame(folder, isLive: true);
        // Set before the start, so that the game talks to the servers of this test from the
        // beginning.
        ServerAddresses.Current = ServerAddresses.At(address);
        _game.Start();
        RunningGame.System.SystemModel.ClansModel = RecordJson.Read<ClansModel>(File.ReadAllText(AuthoredViews.FindFile("records/clans.json")));
        RunningGame.System.SystemModel.Match3Levels.Quantity = 100;
        RunningGame.System.SystemModel.LivesModel.Lives[LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_000_000_000 };
        _chat = new ClanChat(Clans);
    }

    static ClansController Clans => RunningGame.System.GameController.ClansController;
    static UserData User => RunningGame.System.User;

    public void PlayHost()
    {
        Do("founds a clan", () => Clans.CreateClan(Clan, "Until the lamps go out", 20, ClanType.Public, "clan_emblem_lantern"), () => Clans.IsUserInClan());
        Say(Greeting);
        Do("is greeted", _chat.Refresh, () => Has(Guest, Answer));
        Do("asks for lives", Clans.RequestLives, () => User.clansData!.LivesRequestSend > 0);
        Do("takes the life that the guest has sent", TakeLife, () => _hasTaken);
        Win();
        Say(Goodbye);
        // The host stays until the guest is gone. Has finds an author only among the current
        // members, so a host who left earlier would make the goodbye unrecognisable for the guest.
        Do("sees the guest off", _chat.Refresh, () => Find(Guest) == null);
        Do("leaves", Clans.LeaveClan, () => !Clans.IsUserInClan());
    }

    public void PlayGuest()
    {
        ClanModel? found = null;
        Do("finds the clan",
            async () => found = (await Clans.GetClans(count: 10, minLevel: Level, Clan, allowPrivate: false, mode: 0, minPlayers: -1))?.FirstOrDefault(),
            () => found != null);
        Do("joins it", () => Clans.EnterClan(found!), () => Clans.IsUserInClan());
        Do("is greeted", _chat.Refresh, () => Has(Host, Greeting));
        Say(Answer);
        Do("hears that lives are needed", _chat.Refresh, () => GetCall() != null);
        // The step before has waited for the call, so there is one to answer. The chat is
        // refreshed after sending, because the condition reads the call from the chat.
        Do("sends one", async () =>
        {
            await Clans.SendLive(GetCall()!.Id);
            await _chat.Refresh();
        }, () => GetCall()!.LiveRequestModel.LiveRequests.Contains(User.statisticData.userId));
        Win();
        Do("hears that it is late", _chat.Refresh, () => Has(Host, Goodbye));
        Do("leaves", Clans.LeaveClan, () => !Clans.IsUserInClan());
    }

    public void Dispose()
    {
        _chat.Dispose();
        _game.Dispose();
    }

    bool _hasTaken;

    /// <summary>
    /// Returns quietly if the guest, the list of lives or the guest's life is not there yet; Do
    /// then calls it again. An answer of null from TakeLive does not count as taken.
    /// </summary>
    async Task TakeLife()
    {
        await _chat.Refresh();
        if (Find(Guest) is not { } guest || await Clans.GetLivesRequests() is not { } members) return;
        if (members.Find(static member => member.Id == User.statisticData.userId)!.Lives.Contains(guest.Id)) _hasTaken = await Clans.TakeLive(guest.Id) == true;
    }

    /// <summary>Wins a level. Both players do this, which adds to the clan's score.</summary>
    void Win()
    {
        // Raises the player's level from 30 to 31, once and outside Do, so that repeating the step
        // below cannot raise it again.
        User.LevelData = new LevelData();
        User.gameData!.MaxCompletedMatch3Level++;
        // Waits until both players are listed with level 31. Whoever is first therefore waits here
        // for the other, and neither leaves the clan before both have won.
        Do("wins with the other", async () => await Clans.GetUserClan(),
            static () => Clans.CacheClan!.Players.Count(static player => player.Levels == Level + 1 && player.Name is Host or Guest) == 2);
    }

    /// <summary>
    /// Sends the text only if the chat does not show it yet, so a repetition after a late refresh
    /// does not post it twice.
    /// </summary>
    void Say(string text) => Do($"says '{text}'", async () =>
    {
        if (!Has(User.userProfile.userName!, text)) await Clans.ChatController.SendMessage(text);
        await _chat.Refresh();
    }, () => Has(User.userProfile.userName!, text));

    /// <summary>
    /// Messages carry only the author's id, so the name is first looked up among the clan's
    /// members.
    /// </summary>
    bool Has(string author, string text) => _chat.Messages.Any(message => message.Message == text && Find(author)?.Id == message.UserId);

    ClanLiveMessage? GetCall() => _chat.Messages.OfType<ClanLiveMessage>().FirstOrDefault(static message => message.LiveRequestModel.Name == Host);

    ClanPlayerModel? Find(string name) => _chat.Clan?.Players.Find(player => player.Name == name);

    /// <summary>Repeats an action until the condition is met.</summary>
    void Do(string what, Func<Task> act, Func<bool> isDone)
    {
        // The condition comes first, so nothing is done if it already holds. The game is stepped
        // at least once per action, as its tasks need the steps to continue. Only an unmet
        // condition leads to a repetition; an exception from the action is thrown by GetResult and
        // ends the evening.
        while (!isDone())
        {
            var acting = act();
            do
            {
                _game.Step();
                Thread.Yield();
            }
            while (!acting.IsCompleted);
            acting.GetAwaiter().GetResult();
        }
        Console.WriteLine($"{User.userProfile.userName} {what}");
    }
}
