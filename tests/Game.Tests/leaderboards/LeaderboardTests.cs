/*
 * Checks the order of players on a leaderboard and the component that shows it. The first test
 * works on lists alone; the others open the authored board on a canvas, show generated players and
 * step frames while the list scrolls or animates. CreateBoard puts the player at a chosen row, so
 * two boards with different rows describe a gain or loss of points. Rows and positions count from
 * zero, while the labels show places from one.
 */
using System.Globalization;
using System.Numerics;
using engine.scene;
using engine.text;
using engine.ui.controls;
using leaderboards;
using model.content;
using model.user;
using rewards;

namespace tests.leaderboards;

public sealed class LeaderboardTests : IDisposable
{
    readonly RunningGame _game = new RunningGame().Start();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// An asterisk marks the player. Equal scores share a position and the next score takes the
    /// following number: 100, 90, 90, 80 get 0, 1, 1, 2. With zero points the player goes behind
    /// the others who have none.
    /// </summary>
    [Theory]
    [InlineData("80 100 90* 90", "100 90* 90 80", "0 1 1 2")]
    [InlineData("90 90 90*", "90* 90 90", "0 0 0")]
    [InlineData("0* 0 5 0", "5 0 0 0*", "0 1 1 1")]
    [InlineData("7 3* 5", "7 5 3*", "0 1 2")]
    public void The_player_goes_first_among_equals_but_not_without_points(string scores, string board, string places)
    {
        var players = Read(scores);
        players.CalcPositions();
        players.SortForUser(players.Find(static player => player.God));
        Assert.Equal(board, string.Join(' ', players.Select(static player => $"{player.Score}{(player.God ? "*" : "")}")));
        Assert.Equal(places, string.Join(' ', players.Select(static player => player.Position)));
        // The index is the row and stays unique, even where players share a position.
        Assert.Equal(Enumerable.Range(0, players.Count), players.Select(static player => player.Index));
    }

    [Fact]
    public void The_players_own_row_stays_visible_on_a_board_of_thousands()
    {
        var board = Open();
        board.Show(CreateBoard(5000, userPlace: 2000));
        _game.Step();
        var list = board.Node.GetBelow<ListView>()!;
        // Only rows near the visible part exist: 600 / 96 is a little over six rows, not 5000.
        Assert.InRange(list.ShownRows.Count, 5, 12);
        Assert.InRange(GetHeight(board.PlayerPresenter!), -60, 60);
        Assert.Equal("2001", ReadPlace(board.PlayerPresenter!));
        // Scrolled to the top, the player's row is held at the lower edge; scrolled to the end, at
        // the upper one. Its centre lies half a row inside, at 252 units from the middle.
        foreach (var (row, edge) in new[] { (0, -1), (4999, 1) })
        {
            list.ScrollTo(row);
            _game.Step();
            // The view has a height of 600 units, and a row 96.
            Assert.Equal(edge * (300 - 48), GetHeight(board.PlayerPresenter!), 0.1f);
            Assert.InRange(list.Content.Children.Count, 5, 16);
        }
    }

    [Fact]
    public void Players_with_new_points_overtake_others_one_by_one()
    {
        var board = Open();
        var before = CreateBoard(50, userPlace: 9);
        // Without an earlier board to compare with, there is nothing to animate.
        board.Show(before);
        Assert.False(board.IsAnimate);
        board.Show(CreateBoard(50, userPlace: 2), before);
        _game.Step(30);
        // The player started at row 9, which is the tenth place, and has overtaken one rival so
        // far.
        Assert.Equal("9", ReadPlace(board.PlayerPresenter!));
        var list = board.Node.GetBelow<ListView>()!;
        // The eighth place is still shown as the seventh until the player passes it.
        Assert.Equal("7", ReadPlace(list.GetRow(7)!.Require<LeaderboardItemPresenter>()));
        // The limit of 300 frames turns an animation that never ends into a failed assertion
        // instead of a hanging test.
        for (int i = 0; i < 300 && board.IsAnimate; i++) _game.Step();
        Assert.False(board.IsAnimate);
        Assert.Equal("5", ReadPlace(list.GetRow(4)!.Require<LeaderboardItemPresenter>()));
        Assert.True(board.PlayerPresenter!.Node.Find("firstPlaces")!.Children[2].Active);
        board.Show(CreateBoard(50, userPlace: 7), before);
        Assert.True(board.IsAnimate);
        // Falling from row 9 to row 20 is not animated; only a rise is.
        board.Show(CreateBoard(50, userPlace: 20), before);
        Assert.False(board.IsAnimate);
    }

    [Fact]
    public void The_rewards_of_a_place_close_when_the_board_changes()
    {
        var board = Open();
        LeaderboardEventReward[] rewards = [new() { rewardModel = RewardModel.OfCoins(5) }];
        board.Show(CreateBoard(50, userPlace: 20), rewards: rewards);
        // The board opens around the player at row 20, so the first row must be scrolled into view
        // before its bubble can be shown.
        board.Node.GetBelow<ListView>()!.ScrollTo(0);
        _game.Step();
        board.ForceShowFirstPlaceBubble();
        _game.Step(30);
        var bubble = board.Node.GetBelow<RewardBubblePresenter>()!;
        Assert.True(bubble.IsOpen);
        board.Show(CreateBoard(50, userPlace: 30), rewards: rewards);
        Assert.False(bubble.IsOpen);
    }

    LeaderboardComponent Open()
    {
        var canvas = new Node("Canvas", _game.Engine.Root) { SizeDelta = new Vector2(1920, 1080) };
        return AuthoredViews.Read().Create("Leaderboard", canvas)!.Require<LeaderboardComponent>();
    }

    static string ReadPlace(LeaderboardItemPresenter row) => row.Node.Find("position")!.Require<Label>().Text;
    static float GetHeight(LeaderboardItemPresenter row) => row.Node.Position.Y;

    /// <summary>
    /// Scores fall by 10 per row, and the player gets 5 more, which avoids ties without changing
    /// the order. At row 9 of 50 the player has 415, between 420 and 400.
    /// </summary>
    static List<LeaderboardPlayer> CreateBoard(int count, int userPlace) =>
        [
            .. Enumerable.Range(0, count)
                .Select(i => new LeaderboardPlayer { PlayerName = $"{i}", Score = (count - i) * 10 + (i == userPlace ? 5 : 0), God = i == userPlace }),
        ];

    static List<LeaderboardPlayer> Read(string scores) => [.. scores.Split(' ').Select(static score => new LeaderboardPlayer
    {
        Score = int.Parse(score.TrimEnd('*'), CultureInfo.InvariantCulture), God = score.EndsWith('*'),
    })];
}
