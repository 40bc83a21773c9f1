/*
 * Plays through the life of one booster button: used, spent, bought again, and refused when the
 * money does not suffice. The test taps the real buttons and sets stock and money directly in the
 * user data, then compares that data with what the button shows.
 */
using model.config;
using model.user;
using ui.hud;
using ui.level;
using BoosterType = model.content.boosters.TYPE;

namespace tests.match3;

/// <summary>The panels beside the board.</summary>
[Collection(RunningGame.Name)]
public sealed class LevelPanelTests
{
    const string Hammer = nameof(BoosterType.BOOSTER_1), Shaker = nameof(BoosterType.BOOSTER_3);

    static UserData User => RunningGame.System.User;
    static int Money => User.money.GetValue(MoneyData.Types.Hard);
    /// <summary>
    /// Find returns the stored object itself, so setting its value changes the player's stock.
    /// </summary>
    static GameFieldUserBoosterData Hammers => User.boosters.Find(static stock => stock.type == BoosterType.BOOSTER_1)!;

    static BoosterPresenter Button(BoosterType type) => RunningGame.System.ViewManager
        .Get<Match3BoostersPanelController>(UiPanel.Match3BoostersPanel)!.GetButton(type).Require<BoosterPresenter>();

    [Fact]
    public void A_booster_is_used_up_and_bought_anew_until_the_money_is_gone()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Step(60);
        Hammers.value = 1;
        level.Tap(Hammer);
        Assert.Equal(BoosterPresenter.State.Selected, Button(BoosterType.BOOSTER_1).CurrentState);
        level.Tap(0);
        level.StepUntil(static () => Hammers.value == 0);
        Assert.Equal(BoosterPresenter.State.Spent, Button(BoosterType.BOOSTER_1).CurrentState);
        // The field must come to rest after the hammer's blow before the button is tapped again.
        level.StepUntil(static () => PlayedLevel.Screen!.LogicController.FieldIsStatic());

        level.Tap(Hammer);
        level.Tap(Window.BoosterPurchase, "buyBoosterButton");
        level.Step(60);
        Assert.Equal((200, 3, 3), (Money, Hammers.value, Button(BoosterType.BOOSTER_1).Amount));

        // Leaves 200 - 150 = 50, which is less than the price. The purchase must then change
        // neither money nor stock, and the window must stay open.
        User.money.SpendMoney(new MoneyData(MoneyData.Types.Hard, 150), 0);
        Hammers.value = 0;
        level.Tap(Hammer);
        level.Step(60);
        level.Tap("buyBoosterButton");
        level.Step(60);
        Assert.True(RunningGame.System.ViewManager.IsShowing(Window.BoosterPurchase));
        Assert.Equal((50, 0), (Money, Hammers.value));
    }
}
