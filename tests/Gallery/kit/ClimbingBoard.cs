/*
 * Each round builds a complete new list of players, ordered by place, with the user at a place
 * that depends on the round. The board gets this list together with that of the round before,
 * which is kept in a field. Every fourth round passes null instead, so the drop back to the lower
 * half is not given as a change from the last list.
 */
using engine.scene;
using leaderboards;
using model.content;
using model.user;

namespace gallery.kit;

/// <summary>A board on which the player repeatedly gains points.</summary>
sealed class ClimbingBoard : Repeater
{
    static readonly string[] Names = ["Clover", "Pepper", "Juniper", "Waffles", "Nettle", "Biscuit", "Marlow", "Tansy", "Otto", "Bramble"];
    static readonly string[] Faces = ["Fox", "Owl", "Bear", "Koala", "Frog", "Penguin", "Raccoon", "Tiger", "Unicorn"];
    static readonly LeaderboardEventReward[] Rewards = [.. Enumerable.Range(0, 10).Select(static place => new LeaderboardEventReward
    {
        min = place, max = place, rewardModel = new RewardModel(),
    })];

    [Bound] LeaderboardComponent _leaderboard;
    [Bound] int _count;

    LeaderboardPlayer[]? _last;

    protected override void Show(int round)
    {
        // From the lower half to better and better places, then back to the start.
        int place = round % 4 == 0 ? _count * 3 / 4 : _count / 2 >> (round % 4 * 2);
        // With 40 players the user takes places 30, 5, 1 and 0, counted from 0, and then 30 again.
        LeaderboardPlayer[] players = [.. Enumerable.Range(0, _count).Select(i => i == place ? CreateUser() : CreateRival(i))];
        // Rivals are 10 points apart, so the extra 5 put the user strictly between both neighbours
        // and keep the list sorted.
        players[place].Score = (_count - place) * 10 + 5;
        _leaderboard.Show(players, round % 4 == 0 ? null : _last, Rewards);
        _last = players;
    }

    static LeaderboardPlayer CreateUser() => new() { God = true, PlayerName = "You", PlayerIcon = "profile_avatar_Panda" };

    LeaderboardPlayer CreateRival(int i) => new()
    {
        PlayerName = Names[i % Names.Length], PlayerIcon = $"profile_avatar_{Faces[i % Faces.Length]}", Score = (_count - i) * 10, HasBp = i % 7 == 2,
    };
}
