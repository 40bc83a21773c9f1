/*
 * Checks how cameras convert points and in which passes they draw, using the passes and corners
 * that DrawnFrame keeps from the last drawing.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;

namespace tests.draw;

public class CameraTests
{
    [Fact]
    public void Points_are_converted_from_the_world_to_the_screen_and_back()
    {
        using var frame = new DrawnFrame();
        var camera = frame.Camera;
        camera.Node.LocalPosition = new Vector2(100, 50);
        camera.HalfHeight = 270;
        // A half height of 270 shows 540 units on 1080 pixels, so a unit is two pixels and the
        // camera's position lies in the middle of the screen. Viewport coordinates run from 0 to 1
        // with y upwards, so the upper left corner is (0, 1).
        Assert.Equal(new Vector2(960, 540), camera.WorldToScreen(new Vector2(100, 50)));
        Assert.Equal(new Vector2(0, 1), camera.WorldToViewport(new Vector2(100 - 480, 50 + 270)));
        Assert.Equal(new Vector2(100 + 240, 50), camera.ScreenToWorld(new Vector2(1440, 540)));
        Assert.Equal(new Rect(-380, -220, 960, 540), camera.View);
    }

    [Fact]
    public void Cameras_draw_in_their_order_and_only_the_first_clears_the_screen()
    {
        using var frame = new DrawnFrame();
        var photo = new RenderTexture("photo", 200, 100);
        new Node("Photo", frame.Engine.Root).Add(new Camera { Order = -1, Target = photo, HalfHeight = 50, Background = Color.Clear });
        new Node("Overlay", frame.Engine.Root).Add(new Camera { Order = 1 });
        frame.Engine.Step();
        var passes = Enumerable.Range(0, frame.List.PassCount).Select(frame.List.GetPass).ToArray();
        // The frame's own camera comes between orders -1 and 1. The overlay has no clear colour,
        // because clearing would wipe what that camera has drawn on the same screen.
        Assert.Equal([photo, null, null], passes.Select(static pass => pass.Target));
        Assert.Equal([Color.Clear, Color.Black, null], passes.Select(static pass => pass.Clear));
        Assert.Equal(new Rect(-100, -50, 200, 100), passes[0].View);
    }

    [Fact]
    public void A_camera_that_is_off_still_takes_a_picture_when_asked()
    {
        using var frame = new DrawnFrame();
        frame.Add("a");
        var camera = new Node("Photo", frame.Engine.Root).Add(new Camera { Target = new RenderTexture("photo", 64, 64) });
        camera.Enabled = false;
        frame.Engine.Step();
        Assert.Equal(1, frame.List.PassCount);
        // Render draws at once, without a step, and the list then holds only this picture: one box
        // with four corners.
        camera.Render();
        Assert.Same(camera.Target, frame.List.GetPass(0).Target);
        Assert.Equal(4, frame.List.Vertices.Length);
    }
}
