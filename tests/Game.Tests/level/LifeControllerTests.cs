/*
 * Checks how lives are settled at startup when the game was closed during a level. Each case
 * writes a saved state to a temporary folder, starts a game on that folder, and compares the lives
 * and timers with the expected ones. The state and the configuration must be in place before
 * Start, which does the settling.
 */
using level;
using match3.model;
using model.config;
using model.user;

namespace tests.level;

public sealed class LifeControllerTests : IDisposable
{
    const int Minute = 60_000, Recharge = 30 * Minute;

    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <param name="opened">Minutes since a level was left by closing the game; 0 for none.</param>
    /// <param name="next">Minutes until the next life; 0 if all are full.</param>
    [Theory]
    [InlineData(4, 40, 4, 20)]
    [InlineData(0, 10, 0, 20)]
    [InlineData(5, 70, 5, 0)]
    [InlineData(5, 0, 5, 0)]
    [InlineData(4, -30_000, 3, 30)] // The clock was ahead, and has been corrected.
    public void Closing_the_game_in_a_level_costs_a_life_and_lives_refill_while_it_is_closed(int lives, int opened, int left, int next)
    {
        long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        // A negative number puts the opening into the future. The product is an int, and -30,000 *
        // 60,000 = -1.8 billion still fits.
        var pool = new AdditionalLifeData { Value = lives, OpenedLevelTime = opened == 0 ? 0 : now - opened * Minute };
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(new UserData
        {
            version = 1_000_000, MaxCompletedMatch3Level = 1, additionalLives = { LivesDictionary = { [LifeDataType.Default] = pool } },
        }));
        using var game = new RunningGame(_folder);
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new Match3Levels { Quantity = 1 },
            LivesModel = new LivesModel { Lives = { [LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = Recharge } } },
        });
        game.Start();
        pool = RunningGame.System.User.additionalLives.GetLifeData(LifeDataType.Default);
        // With 4 lives and 40 minutes, one life is lost and one refilled after 30, which leaves 4
        // and 20 minutes to wait.
        Assert.Equal((left, 0), (pool.Value, pool.OpenedLevelTime));
        Assert.InRange(LifeController.CalcTimeForNextLife(LifeDataType.Default), Math.Max(next - 1, 0) * Minute, next * Minute);
        long full = LifeController.CalcTimeForFullLife(LifeDataType.Default) - DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        // Each further missing life adds 30 minutes: with none left and 20 to wait, 20 + 4 * 30 =
        // 140.
        Assert.InRange(full, (next + Math.Max(4 - left, 0) * 30 - 1) * Minute, (next + Math.Max(4 - left, 0) * 30 + 1) * Minute);
    }
}
