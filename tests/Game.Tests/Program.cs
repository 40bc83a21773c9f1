using tests.clans;

namespace tests;

/// <summary>The tests also play as players of their own, each in another process.</summary>
static class Program
{
    /// <param name="arguments">The name of the player, the address of the servers, and the folder that is his.</param>
    static void Main(string[] arguments)
    {
        using var player = new ClanEvening(arguments[1], arguments[2]);
        if (arguments[0] == ClanEvening.Host) player.PlayHost();
        else player.PlayGuest();
    }
}
