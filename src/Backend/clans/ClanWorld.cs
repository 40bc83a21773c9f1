namespace backend.clans;

/// <summary>A hundred clans with simulated members, who play, join and leave even if no one is watching.</summary>
sealed class ClanWorld(Database database, ClanRegister register, Random random)
{
    const long Hour = 60 * 60, Day = 24 * Hour;

    /// <summary>Range of levels that simulated players have won at the beginning, and their maximum per day.</summary>
    const int FirstLevels = 20, MostLevels = 260, HighestZeal = 8;

    /// <summary>The words of the clans' names. Both lists are walked through side by side, so that few clans on a page share a word.</summary>
    static readonly string[] English =
    [
        "Teapot", "Lantern", "Bramble", "Marmalade", "Acorn", "Pebble", "Otter", "Clover", "Biscuit", "Thimble", "Hedgehog", "Bluebell", "Puddle",
        "Moonbeam", "Snowdrop", "Honeypot",
    ];

    static readonly string[] EnglishEnds =
    [
        "Club", "Society", "Friends", "Company", "Circle", "Crew", "Walkers", "League", "Guild", "Party", "Bunch", "Corner", "Gang", "Choir",
        "Neighbours", "Gardeners", "Band", "Dreamers", "Parade", "Collectors",
    ];

    const int EnglishClans = 80;

    static readonly string[] German = ["Apfel", "Brombeer", "Laternen", "Murmel"];
    static readonly string[] GermanEnds = ["freunde", "bande", "klub", "runde", "truppe"];
    static readonly string[] EnglishCountries = ["GB", "GB", "GB", "US", "IE", "AU"];

    static readonly string[] EnglishDescriptions =
    [
        "Tea at four, levels until supper.", "We give lives before we are asked.", "No rush, no fuss, plenty of biscuits.",
        "Early birds and night owls welcome.", "Say hello when you come in!", "We play a little every day.",
        "Friendly, chatty, a bit silly.", "Ask for lives, and you get them.",
    ];

    static readonly string[] GermanDescriptions =
    [
        "Erst ein Level, dann Kuchen.", "Wer Leben braucht, bekommt welche.", "Jeden Tag ein bisschen, ganz ohne Eile.",
        "Nachteulen und Frühaufsteher willkommen.",
    ];

    readonly ClanLife _life = new(register, random);

    /// <summary>The territories that a player can have completed.</summary>
    public IReadOnlySet<string> Territories => field ??= ClanLife.ReadTerritories().Select(static territory => territory.Id).ToHashSet();

    /// <summary>Simulates the time since the last call.</summary>
    /// <param name="clans">Clans that must be simulated in detail.</param>
    public void GoOn(long now, IEnumerable<string> clans)
    {
        long aged = database.Read("SELECT aged FROM clan_time", static row => row.GetInt64(0)) is [var before] ? before : Begin(now);
        if (now - aged >= Hour) Age(aged, now);
        if (aged - now >= Hour) StoredMoments.PutRight(database, now);
        foreach (string clan in clans) _life.GoOn(clan, now);
    }

    long Begin(long now)
    {
        List<object?[]> clans = [], players = [];
        foreach (var (name, country, descriptions) in GetNames())
        {
            string id = ClanLife.MakeId(random);
            clans.Add([
                id, name, ClanRegister.Fold(name), descriptions[random.Next(descriptions.Length)],
                register.Rules.ClanEmblems[random.Next(register.Rules.ClanEmblems.Count)].Id, random.Next(4) == 0 ? 1 : 0,
                register.Rules.MinClanLevels[Math.Min(random.Next(register.Rules.MinClanLevels.Count), random.Next(register.Rules.MinClanLevels.Count))],
                country, now,
            ]);
            int members = random.Next(8, register.Rules.MaxClanPlayers + 1);
            for (int i = 0; i < members; i++)
            {
                var player = ClanLife.Invent(random, now, country);
                // Few players have won all levels.
                int levels = Math.Min(random.Next(FirstLevels, MostLevels), random.Next(FirstLevels, MostLevels));
                players.Add([
                    player.Id, player.Name, player.Icon, (int)player.Frame, player.Skill, levels,
                    player.Country, now - random.NextInt64(Day), player.Zeal, id, i switch { 0 => 1, < 3 => 2, _ => 0 },
                    now - random.NextInt64(Day, 90 * Day), random.Next(200),
                ]);
            }
        }
        database.ChangeAll(
            """
            INSERT OR IGNORE INTO clans (id, name, folded, description, emblem, type, min_level, country, changed)
            VALUES (@0, @1, @2, @3, @4, @5, @6, @7, @8)
            """, clans);
        database.ChangeAll(
            """
            INSERT INTO clan_players (id, name, icon, frame, skill, levels, crowns, country, version, seen, zeal, clan, role, entered, helps)
            VALUES (@0, @1, @2, @3, @4, @5, 0, @6, '', @7, @8, @9, @10, @11, @12)
            """, players);
        database.Change("INSERT INTO clan_time (aged) VALUES (@0)", now);
        return now;
    }

    /// <summary>Lets simulated players win levels at their own pace, and updates when they were last seen.</summary>
    void Age(long aged, long now)
    {
        long hours = (now - aged) / Hour;
        // The row number makes random values differ between players.
        database.Change(
            """
            UPDATE clan_players
            SET levels = levels + (zeal * @1 * 1000 / 24 + (rowid * 7919 + @3) % 1000) / 1000,
                seen = max(seen, @0 - (rowid * 7919 + @3) % (@2 * 8 / zeal))
            WHERE zeal > 0;
            UPDATE clan_time SET aged = @0
            """, aged + hours * Hour, hours, Day, random.Next(1_000_000));
    }

    static IEnumerable<(string Name, string Country, string[] Descriptions)> GetNames() =>
    [
        .. from i in Enumerable.Range(0, EnglishClans) select (
            $"{English[i % English.Length]} {EnglishEnds[i % EnglishEnds.Length]}", EnglishCountries[i % EnglishCountries.Length], EnglishDescriptions),
        .. from first in German from end in GermanEnds select (first + end, "DE", GermanDescriptions),
    ];
}
