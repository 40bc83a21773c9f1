/*
 * Reduces a state to level, stars and hard currency, both to show it and to compare it with
 * another. Two states that differ only in other data therefore look the same.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.text;
using model.config;
using model.user;

namespace account;

/// <summary>The player's progress in one of their states.</summary>
public sealed class StateCard : Component
{
    [Bound] Label _level, _stars, _hard;

    /// <summary>Whether the cards of both states show the same.</summary>
    public static bool LookSame(UserData one, UserData other) => Read(one) == Read(other);

    public void Show(UserData state)
    {
        var (level, stars, coins) = Read(state);
        _level.Text = Write(level);
        _stars.Text = Write(stars);
        _hard.Text = LocalizationManager.FormatNumber(coins);
    }

    /// <summary>
    /// A value added to the card belongs in this tuple, or LookSame will not notice it. Tuples
    /// compare by value: (12, 3, 500) equals another (12, 3, 500), but not (12, 4, 500).
    /// </summary>
    static (int Level, int Stars, int Coins) Read(UserData state) =>
        (state.MaxCompletedMatch3Level, state.stars.GetValue(), state.money.GetValue(MoneyData.Types.Hard));

    static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);
}
