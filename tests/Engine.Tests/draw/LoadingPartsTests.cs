/*
 * Checks that ShowWhenLoaded holds back a new part until its textures are loaded, and that the
 * wait also ends in cases where they never are. IsLoading makes DrawnFrame refuse any list that
 * has corners.
 */
using engine.scene;
using engine.ui;

namespace tests.draw;

public class LoadingPartsTests
{
    [Fact]
    public void New_parts_appear_as_a_whole_when_their_textures_are_loaded()
    {
        using var frame = new DrawnFrame { IsLoading = true };
        frame.Add("a");
        var part = frame.Add("b").Node;
        frame.Add("c", part);
        var shown = frame.Engine.Renderer.ShowWhenLoaded(part);
        Assert.Equal("a", frame.Order);
        // Reading Order runs a step, so this is a second frame in which the part has to stay
        // hidden.
        Assert.Equal("a", frame.Order);
        Assert.False(shown.IsCompleted);
        frame.IsLoading = false;
        Assert.Equal("abc", frame.Order);
        // The task is given one more step after the part has appeared.
        frame.Engine.Step();
        Assert.True(shown.IsCompleted);
    }

    [Fact]
    public void Textures_of_elements_that_fade_in_are_loaded_as_well()
    {
        using var frame = new DrawnFrame { IsLoading = true };
        frame.Add("a");
        var part = new Node("Part", frame.Engine.Root);
        part.Add(new CanvasGroup { Alpha = 0 });
        frame.Add("b", part);
        var shown = frame.Engine.Renderer.ShowWhenLoaded(part);
        frame.Engine.Step();
        frame.Engine.Step();
        // Invisible elements are normally left out of the list, and an empty list counts as
        // loaded. The wait would then end at once, so its going on shows that the textures were
        // requested.
        Assert.False(shown.IsCompleted);
    }

    [Theory]
    [InlineData("late")]
    [InlineData("gone")]
    [InlineData("undrawn")]
    [InlineData("staged")]
    public void The_wait_ends_without_textures_if(string reason)
    {
        using var frame = new DrawnFrame { IsLoading = true };
        var part = frame.Add("a").Node;
        if (reason == "staged") frame.Engine.Stage();
        var shown = frame.Engine.Renderer.ShowWhenLoaded(part);
        // After Stage there is no wait at all, so the task is complete on return.
        Assert.Equal(reason == "staged", shown.IsCompleted);
        if (reason == "gone") part.Destroy();
        if (reason == "undrawn") frame.Engine.Renderer.DrawsFrames = false;
        // Textures that stay away are given up after at most 32 steps; the other reasons need no
        // more than three.
        for (int i = 0; i < (reason == "late" ? 32 : 3); i++) frame.Engine.Step();
        Assert.True(shown.IsCompleted);
    }
}
