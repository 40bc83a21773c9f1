using tests.clans;

namespace tests;

/// <summary>Also runs as a separate process for tests with several players.</summary>
static class Program
{
    /// <param name="arguments">Name of the player, address of the servers, and the player's folder.</param>
    static void Main(string[] arguments)
    {
        using var player = new ClanEvening(arguments[1], arguments[2]);
        if (arguments[0] == ClanEvening.Host) player.PlayHost();
        else player.PlayGuest();
    }
}
