using System.Globalization;
using engine.scene;
using engine.text;
using model.config;
using model.user;

namespace account;

/// <summary>The player's progress in one of their states.</summary>
public sealed class StateCard : Component
{
    [Bound] Label _level, _stars, _hard;

    public void Show(UserData state)
    {
        _level.Text = Write(state.MaxCompletedMatch3Level);
        _stars.Text = Write(state.stars.GetValue());
        _hard.Text = Write(state.money.GetValue(MoneyData.Types.Hard));
    }

    static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);
}
