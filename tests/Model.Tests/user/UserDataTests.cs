using model.content;
using model.user;

namespace tests.user;

public class UserDataTests : StateTest, IMiniGameFiles
{
    readonly List<string> _events = [];

    public UserDataTests()
    {
        User.Change += () => _events.Add("change");
        User.LanguageChange += language => _events.Add($"language {language}");
        User.MaxCompletedMatch3LevelChanged += (old, now) => _events.Add($"level {old}-{now}");
        User.VibrationEnableChange += isOn => _events.Add($"vibration {isOn}");
        User.NotificationEnableChange += isOn => _events.Add($"notifications {isOn}");
    }

    public Task<string?> GetMiniGameFileAsync(string fileName) => Task.FromResult<string?>("""{ "Id": "gala", "Type": 1 }""");

    [Fact]
    public void Changes_are_announced_and_a_completed_level_even_when_it_is_not_new()
    {
        for (int i = 0; i < 2; i++)
        {
            User.CurrentLanguage = "en";
            User.MaxCompletedMatch3Level = 1;
            User.IsActiveVibration = false;
            User.SetActiveNotification(false);
        }
        Assert.Equal(
            ["change", "language en", "level 0-1", "change", "vibration False", "change", "notifications False", "change", "level 1-1", "change"],
            _events);
    }

    [Fact]
    public async Task The_state_finds_its_configuration_again()
    {
        SystemModel.MiniGamesModel.MiniGames = [new MiniGameModel { ConfigName = "gala_1", Type = MiniGamesType.DressUp }];
        User.MiniGamesData.Active = [new DressUpData { ConfigName = "gone" }, new DressUpData { ConfigName = "gala_1" }];
        User.isActiveMusic = true;
        await User.Update(this);
        Assert.Equal("gala", Assert.IsType<DressUpData>(Assert.Single(User.MiniGamesData.Active)).Id);
        Assert.Equal(["music True", "sounds False"], Calls);
    }
}
