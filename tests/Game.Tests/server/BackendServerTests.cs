/*
 * Sends HTTP requests to a real BackendServer and checks its answers, its files and its database.
 * Each test gets a new server in its own temporary folder, which InitializeAsync starts and
 * DisposeAsync removes. Most tests go through Post, which returns the body whatever the status is;
 * those that care about the status use the client directly. Tests that depend on the date start a
 * second server with a StandingClock, and two tests open a Database without any server.
 */
using System.Globalization;
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using backend;
using model.config;
using model.user;

namespace tests.server;

public sealed class BackendServerTests : IAsyncLifetime
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    readonly HttpClient _client = new();
    /// <summary>
    /// Set by InitializeAsync, which xUnit awaits before the test runs.
    /// </summary>
    BackendServer _server = null!;

    public Task InitializeAsync()
    {
        _server = new BackendServer(_folder);
        // Relative paths go to this server. A test with a server of its own must pass absolute
        // addresses.
        _client.BaseAddress = new Uri(_server.Address);
        return Task.CompletedTask;
    }

    public async Task DisposeAsync()
    {
        _client.Dispose();
        // The server keeps its database in the folder, so it has to stop before the folder is
        // deleted.
        await _server.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData("quillmere")]
    [InlineData("quillmere-test/softupdates")]
    public async Task Returns_the_time_in_milliseconds(string build)
    {
        // The answer must lie between two readings of the clock, so no tolerance is needed.
        long before = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        long told = long.Parse(await _client.GetStringAsync($"/projects/{build}/timeChecker.php"));
        Assert.InRange(told, before, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
    }

    /// <summary>
    /// The answer only has to contain the given text. For has-update, "de" is newer because the
    /// test writes a file for it, while "fr" has none. Requests with a missing count or unreadable
    /// JSON are answered with a text, too.
    /// </summary>
    [Theory]
    [InlineData("/quillmere/segmentation/api/v1/get-events-segment", "event_type=2", """{"status":0,"data":""}""")]
    [InlineData("/quillmere/segmentation/api/v1/get-bp-segment", "", "\"id\":\"season_")]
    [InlineData("/quillmere/locale/api/v2/has-update", "locale=fr&date=0", "\"no\"")]
    [InlineData("/quillmere/locale/api/v2/has-update", "locale=de&date=0", "\"yes\"")]
    [InlineData("/quillmere/locale/api/v2/get-locale", "locale=de", "Texte")]
    [InlineData("/quillmere/v2/save-profile", "user_id=me&user_name=a+b%3D%25&level=9000", "ccode")]
    [InlineData("/test/actions/", "category=app&send_count=1", "ok")]
    [InlineData("/test/actions/", "", "arguments error")]
    [InlineData("/android/spack/", """{"data":["qrytp=actions&a=1&send_count=1","qrytp=level&a=1&send_count=2"]}""", "ok")]
    [InlineData("/android/spack/", "actions", "arguments error")]
    [InlineData("/android/validate/", "{}", "validated")]
    public async Task Answers_in_the_format_that_the_game_expects(string path, string body, string answer)
    {
        // The folder exists after the first answer.
        await _client.GetStringAsync("/projects/quillmere/timeChecker.php");
        Directory.CreateDirectory(Path.Combine(_folder, "files/languages"));
        await File.WriteAllTextAsync(Path.Combine(_folder, "files/languages/de.bytes"), "Texte");
        Assert.Contains(answer, await Post(path, body));
    }

    /// <summary>
    /// A season lasts 30 days, not a calendar month: one starts on December 3, the next on January
    /// 2 and then on February 1. On December 31 two days are left, and on a first day all 30, not
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("2026-12-03", "season_1", 30)]
    [InlineData("2026-12-31", "season_1", 2)]
    [InlineData("2027-01-02", "season_2", 30)]
    [InlineData("2027-02-01", "season_1", 30)]
    [InlineData("2026-11-30", "season_2", 3)]
    public async Task Seasons_alternate_every_month(string day, string season, int daysLeft)
    {
        // Every case gets a folder of its own, named after the day, because the fixture's server
        // already uses the outer one.
        await using var server = new BackendServer(Path.Combine(_folder, day), time: new StandingClock(day));
        using var answer = await _client.PostAsync($"{server.Address}/quillmere/segmentation/api/v1/get-bp-segment", new StringContent(""));
        string text = await answer.Content.ReadAsStringAsync();
        Assert.Contains($"\"id\":\"{season}\"", text);
        // The time is told in seconds: 2 days are 172800. It can be compared exactly because the
        // clock stands still.
        Assert.Contains($"\"time_until_end\":{daysLeft * 24 * 60 * 60}", text);
    }

    [Fact]
    public async Task Only_testers_can_see_the_next_season()
    {
        await using var server = new BackendServer(Path.Combine(_folder, "testers"), time: new StandingClock("2026-12-31"));
        // 604800 seconds are 7 days. From December 31 that leads to January 7, five days into the
        // next season.
        const string nextWeek = "offset=604800";
        // Without the key the offset is ignored and the current season is returned.
        Assert.Contains("season_1", await Ask(nextWeek));
        Assert.Contains("season_2", await Ask($"testers_key={server.TestersKey}&{nextWeek}"));
        // Storing an offset without the key is refused outright, not ignored. The relative path
        // leads to the fixture's server, whose clock does not matter here.
        using var refusal = await _client.PostAsync("/quillmere/events/api/v8/profile/set-time-offset", new StringContent($"user_id=me&{nextWeek}"));
        Assert.Equal(HttpStatusCode.Forbidden, refusal.StatusCode);

        async Task<string> Ask(string body)
        {
            using var answer = await _client.PostAsync($"{server.Address}/quillmere/segmentation/api/v1/get-bp-segment", new StringContent(body));
            return await answer.Content.ReadAsStringAsync();
        }
    }

    sealed class StandingClock(string day) : TimeProvider
    {
        /// <summary>
        /// The "Z" makes the day start at midnight UTC. Otherwise the time zone of the computer
        /// would shift the days that are left.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.Parse(day + "Z", CultureInfo.InvariantCulture);
    }

    [Fact]
    public async Task The_ranking_shows_the_names_but_not_the_private_ids_of_players()
    {
        // The name checks the decoding of forms: "%3D%25" becomes "=%", but the plus sign stays a
        // plus sign and does not turn into a space.
        await Post("/quillmere/v2/save-profile", "user_id=me&user_name=a+b%3D%25&level=9000");
        Assert.Contains(
            """{"status":0,"data":[{"user_id":"me","user_avatar":"","user_name":"a+b=%",""", await Post("/quillmere/v2/get-leaderboard", "user_id=me"));
        string others = await Post("/quillmere/v2/get-leaderboard", "user_id=you");
        // The name proves that the row is there, so the missing id below is not just due to an
        // empty list.
        Assert.Contains("a+b=%", others);
        Assert.DoesNotContain("\"me\"", others);
    }

    [Fact]
    public async Task Offers_files_but_none_from_outside_their_folder()
    {
        // While the file does not exist, the request fails. The same address works as soon as the
        // file is written, without a restart.
        Assert.False((await _client.GetAsync("/projects/quillmere/expansions/hard_update.json")).IsSuccessStatusCode);
        Directory.CreateDirectory(Path.Combine(_folder, "files/projects/quillmere/expansions"));
        await File.WriteAllTextAsync(Path.Combine(_folder, "files/projects/quillmere/expansions/hard_update.json"), "{}");
        Assert.Equal("{}", await _client.GetStringAsync("/projects/quillmere/expansions/hard_update.json"));
        // This request makes sure that the database exists. Otherwise the two requests below could
        // fail merely because there is nothing to find.
        await Post("/test/actions/", "a=1");
        Assert.True(File.Exists(Path.Combine(_folder, "servers.db")));
        // The slashes are escaped because the client would otherwise resolve the dots itself and
        // send a shorter path. Two steps up from files/projects lead to the folder with the
        // database.
        Assert.False((await _client.GetAsync("/projects/..%2F..%2Fservers.db")).IsSuccessStatusCode);
        // Here the answer is an empty text and not an error status.
        Assert.Equal("", await Post("/quillmere/locale/api/v2/get-locale", "locale=../../servers.db"));
    }

    /// <summary>
    /// The first level does not fit into 32 bits, whose largest value is 2147483647. The second
    /// body announces a form but contains no boundary. All of them must be reported as the client's
    /// mistake, not as a failure of the server.
    /// </summary>
    [Theory]
    [InlineData("/quillmere/v2/save-profile", "text/plain", "user_id=me&level=99999999999")]
    [InlineData("/quillmere/events/api/v8/get", "multipart/form-data; boundary=B", "no form")]
    [InlineData("/quillmere/support/send", "text/plain", "user_id=me")]
    public async Task Invalid_requests_get_an_error(string path, string type, string body)
    {
        using var content = new StringContent(body);
        // This replaces the type that StringContent sets by itself, since the boundary is a
        // parameter of the type.
        content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        using var response = await _client.PostAsync(path, content);
        Assert.Equal(HttpStatusCode.BadRequest, response.StatusCode);
    }

    /// <summary>
    /// The same 65536 digits are too long for a support message but fine for a saved state. With
    /// 262144 digits the state is refused as well, so its limit lies between the two.
    /// </summary>
    [Theory]
    [InlineData("/quillmere/support/send", 64 * 1024, false)]
    [InlineData("/quillmere/save", 64 * 1024, true)]
    [InlineData("/quillmere/save", 256 * 1024, false)]
    [InlineData("/android/actions", 256 * 1024, false)]
    public async Task Only_requests_with_a_state_can_be_long_up_to_a_limit(string path, int length, bool isTaken)
    {
        using var content = new StringContent($"user_id=me&device_id=here&state={{\"money\":\"{new string('1', length)}\"}}");
        using var response = await _client.PostAsync(path, content);
        Assert.Equal(isTaken ? HttpStatusCode.OK : HttpStatusCode.RequestEntityTooLarge, response.StatusCode);
    }

    /// <summary>
    /// A line break, a mark that reverses the direction of writing, letters that look blank, and
    /// spaces: each of these names is replaced by the default name.
    /// </summary>
    [Theory]
    [InlineData("Two\nlines")]
    [InlineData("\u202Eback")]
    [InlineData("\u3164\u3164")]
    [InlineData("  ")]
    public async Task The_ranking_shows_only_readable_names_and_possible_numbers(string name)
    {
        // Unlike a number that does not fit into 32 bits, these levels are accepted and then
        // limited. The version with 150 digits and the clan id with a space become empty.
        await Post(
            "/quillmere/v2/save-profile",
            $"user_id=me&user_name={name}&level=2000000000&current_level_cap_score=2000000000&app_version={new string('1', 150)}&clan_id=not mine");
        var row = RecordJson.Parse(await Post("/quillmere/v2/get-leaderboard", "user_id=me"))["data"]!.Single(static row => (string?)row["user_id"] == "me");
        Assert.Equal((UserProfile.DEFAULT_USER_NAME, "", ""), ((string?)row["user_name"], (string?)row["app_version"], (string?)row["clan_id"]));
        Assert.InRange((int)row["level"]!, 1, 1000);
        Assert.InRange((int)row["current_level_cap_score"]!, 0, 5000);
    }

    [Fact]
    public async Task A_damaged_database_is_renamed()
    {
        string file = Path.Combine(_folder, "servers.db");
        // The server object exists already, so this works because the database is first opened for
        // a request.
        await File.WriteAllTextAsync(file, "no database");
        // The request succeeds although the file was unusable: a new database takes its place, and
        // the old content is kept under another name.
        Assert.Equal("ok", await Post("/test/actions/", "a=1"));
        Assert.Equal("no database", await File.ReadAllTextAsync(file + ".damaged"));
    }

    [Fact]
    public async Task A_failed_request_leaves_nothing_behind()
    {
        var database = new Database(Path.Combine(_folder, "requests.db"));
        // Not awaited yet, so that the next piece of work is handed over before anyone has looked
        // at the failure.
        var failing = database.Do(() =>
        {
            Remember("half");
            throw new InvalidOperationException();
        });
        // A failure must neither block later work nor let it store what the failed work had
        // written.
        await database.Do(() => Remember("whole"));
        await Assert.ThrowsAsync<InvalidOperationException>(() => failing);
        // "half" was inserted before the exception and has to be rolled back with it.
        Assert.Equal(["whole"], database.Read("SELECT user FROM time_offsets", static row => row.GetString(0)));
        await database.Close();

        void Remember(string user) => database.Change("INSERT INTO time_offsets (user, seconds) VALUES (@0, 1)", user);
    }

    [Fact]
    public async Task Lives_from_deleted_players_which_older_versions_kept_are_removed()
    {
        string file = Path.Combine(_folder, "lives.db");
        // Opening the file for the first time creates the tables that the rows below need.
        var old = new Database(file);
        // Neither "deleted" nor "player" is in clan_players. Only the row from "deleted"
        // disappears, so it is the sender who counts and not the receiver.
        await old.Do(() => old.Change(
            "INSERT INTO clan_players (id) VALUES ('friend'); INSERT INTO clan_lives (receiver, sender) VALUES ('player', 'friend'), ('player', 'deleted')"));
        await old.Close();
        // The cleaning happens when the database is opened again, so the first one must be closed
        // before.
        var database = new Database(file);
        Assert.Equal(["friend"], database.Read("SELECT sender FROM clan_lives", static row => row.GetString(0)));
        await database.Close();
    }

    async Task<string> Post(string path, string body)
    {
        using var response = await _client.PostAsync(path, new StringContent(body, Encoding.UTF8));
        return await response.Content.ReadAsStringAsync();
    }
}
