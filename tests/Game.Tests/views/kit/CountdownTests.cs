/*
 * Checks which text a label shows while it counts down. The lambdas read a local variable, so a
 * test changes the time left by assigning it and lets one frame pass, as 0.02 seconds round to a
 * single step.
 */
using engine.text;
using views.texts;

namespace tests.views.kit;

public sealed class CountdownTests : IDisposable
{
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Without_a_new_text_the_old_one_stays()
    {
        var label = _stage.Show<Label>("<text>as it was</text>");
        long? left = null;
        label.CountDown(() => left, static () => "Over");
        _stage.Pass(0.02);
        Assert.Equal("as it was", label.Text);
        left = 0;
        _stage.Pass(0.02);
        Assert.Equal("Over", label.Text);
    }

    [Fact]
    public void A_countdown_changes_every_second_and_can_show_words_instead_of_a_time()
    {
        var label = _stage.Show<Label>("<text>as it was</text>");
        TimeLeft? left = null;
        label.CountDown(() => left);
        Assert.Equal("as it was", label.Text);
        // Parts of a second are cut off, not rounded: 61,900 ms gives 01:01 and 60,999 ms gives
        // 01:00.
        foreach (var (now, expected) in new (TimeLeft, string)[]
            {
                (TimeLeft.Clock(61_900), "01:01"), (TimeLeft.Clock(60_999), "01:00"), (TimeLeft.Say("Full"), "Full"),
                (TimeLeft.Of(0, static () => "Over"), "Over")
            })
        {
            left = now;
            _stage.Pass(0.02);
            Assert.Equal(expected, label.Text);
        }
        // The text does not change within a second.
        left = TimeLeft.Clock(5_900);
        _stage.Pass(0.02);
        // The empty text is a probe: 5,900 and 5,100 ms are both second 5, so a label that was
        // written again would no longer be empty.
        label.Text = "";
        left = TimeLeft.Clock(5_100);
        _stage.Pass(0.02);
        Assert.Equal("", label.Text);
    }
}
