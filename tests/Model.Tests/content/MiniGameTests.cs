/*
 * Checks that updating the active mini-games loads their configurations and drops the games that
 * have none. The class passes itself to Update as the source of the files.
 */
using model.config;
using model.content;
using model.user;
using tests.user;

namespace tests.content;

public class MiniGameTests : StateTest, IMiniGameFiles
{
    [Fact]
    public async Task A_game_without_its_configuration_does_not_affect_others()
    {
        SystemModel.MiniGamesModel.MiniGames =
        [
            .. new[] { "gala", "broken", "gone" }.Select(name => new MiniGameModel { ConfigName = name, Type = MiniGamesType.DressUp }),
        ];
        // One game loads, one has malformed JSON, one has no file and one is not in the
        // configuration. Three are dropped, yet two errors are expected.
        User.MiniGamesData.Active = [.. new[] { "broken", "gala", "gone", "unlisted" }.Select(name => new DressUpData { ConfigName = name })];
        await User.MiniGamesData.Update(this);

        var game = Assert.IsType<DressUpData>(Assert.Single(User.MiniGamesData.Active));
        Assert.Equal(("the gala", 3), (game.Id, game.proto!.Outro.SuccessStepCount));
        Assert.Equal(2, Errors.Count);
    }

    Task<string?> IMiniGameFiles.GetMiniGameFileAsync(string fileName) => Task.FromResult(fileName switch
    {
        "gala" => """{ "Id": "the gala", "Outro": { "SuccessStepCount": 3 }, "Steps": null }""",
        "broken" => "{",
        _ => null,
    });
}
