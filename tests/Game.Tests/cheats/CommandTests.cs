/*
 * Runs testers' commands as lines of text in a started game and checks their effect on the
 * player's record, the board's numbers or the clipboard. A command's result is null on success and
 * otherwise the reason for its refusal. Do expects success and steps the game until the command is
 * done; tests of refusals read the result themselves.
 */
using cheats;
using engine;
using match3.model;
using model.config;

namespace tests.cheats;

/// <summary>Testers' commands and their effects.</summary>
public sealed class CommandTests : IDisposable
{
    readonly RunningGame _game = new();
    string _clipboard = "";

    public CommandTests()
    {
        _game.Start();
        // Copied text lands in a field, where tests read what a command has put out.
        Engine.Current.Application.WriteClipboard = text => _clipboard = text;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Testers_read_and_change_the_players_record()
    {
        var user = RunningGame.System.User;
        Do("stars 7");
        Do("state stars.value");
        Assert.Equal("7", _clipboard);
        Do("player somebody");
        Do("player");
        Assert.Equal("somebody", _clipboard);
        // Going from 2 to 0 shows that the command sets the number of boosters and does not add to
        // it.
        Do("boosters 2");
        Do("boosters 0");
        Assert.All(user.start_boosters, static booster => Assert.Equal(0, booster.value));
        Do("source billboard");
        Assert.Equal("billboard", user.statisticData.appsFlyerData.attribution.media_source);
        Do("reward rewards_multiplier 30");
        _game.Step(2);
        Assert.Equal(2, RunningGame.System.GameController.RewardsMultiplierController.GetOnlyMultiplier());
        Do("segment offer_ruler 3");
        Assert.Equal(3, user.segmentationData.offerRulerSegment);
        Do("unpaiddays 3");
        Do("cheapdays 2");
        Assert.Equal((3, 2), (user.statisticData.enterDayCountWithoutPurchase, user.statisticData.purchaseDayCountWithoutMaxValuePurchase));
    }

    [Theory]
    [InlineData("start")]
    [InlineData("points tournament")]
    [InlineData("clock")]
    [InlineData("level -5")]
    [InlineData("segment ruler 99")]
    [InlineData("card nothing")]
    [InlineData("payment nothing")]
    [InlineData("unpaiddays -1")]
    public void Impossible_commands_are_refused_with_a_reason(string line)
    {
        string before = RecordJson.Write(RunningGame.System.User);
        // The result is read without stepping the game, so a refusal has to be ready at once. It
        // begins with the command's name, and the whole record must be unchanged.
        Assert.StartsWith(line.Split(' ')[0], CheatCommands.Run(line).Result);
        Assert.Equal(before, RecordJson.Write(RunningGame.System.User));
    }

    [Fact]
    public void Numbers_of_the_board_can_be_changed_by_name()
    {
        Do("tuning rocket.SpeedMax 33.5");
        // Names are matched regardless of case. This number is static and not part of the game's
        // records, so it is set again below and the 3 does not stay behind.
        Do("tuning lowshakefieldvibrato 3");
        Assert.Equal((33.5f, 3), (RunningGame.System.SystemModel.Match3Levels.Propeller.SpeedMax, GameFieldConfig.LowShakeFieldVibrato));
        Do("tuning LowShakeFieldVibrato 8");
        Assert.NotNull(CheatCommands.Run("tuning rocket.Colour 1").Result);
    }

    void Do(string line)
    {
        var done = CheatCommands.Run(line);
        _game.StepUntil(() => done.IsCompleted);
        Assert.Null(done.Result);
    }
}
