/*
 * Checks the movement of interface parts by showing a small view from markup on a KitStage,
 * starting an animation and letting stage time pass before comparing positions, scales, angles and
 * events. No real time is waited for: Pass and Step drive the stage, so the expected values depend
 * on how much time a test has let go by. xUnit makes a new instance for each test case, so the
 * stage is fresh every time and Dispose ends it. Within one test the steps build on each other,
 * because later checks read the state that earlier animations have left.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.tweens;
using spares.characters;
using views.kit.fitting;
using views.kit.flights;
using views.kit.recipes;

namespace tests.views.kit;

public sealed class MovementTests : IDisposable
{
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData("FlyingStar", "")]
    [InlineData("box", "class='CustomizableFlyingObject'")]
    public void A_flying_reward_lands_at_its_target_and_disappears(string tag, string settings)
    {
        // The parent is moved and scaled so that local and global coordinates differ. The target
        // (400, 300) is compared with Node.Position further down, so Fly has to take it as a
        // global position and not as one inside the box.
        var view = _stage.Show($"<box scale='0.5' pos='100,0'><{tag} {settings} pos='-300,-200' /></box>");
        var flying = view.GetBelow<BaseFlyingObject>()!;
        string heard = "";
        flying.AtStartFlyEvent += () => heard += "start ";
        flying.AfterFlyEvent += () => heard += "end";
        var flight = flying.Fly(new Vector2(400, 300), duration: 0.75f);
        // 0.2 of the 0.75 seconds are over, so the start has been reported and the end has not.
        _stage.Pass(0.2);
        Assert.Equal("start ", heard);
        // The limit of 200 steps makes a flight that never ends fail at the next assertion instead
        // of hanging the test run.
        for (int i = 0; i < 200 && flight.IsActive; i++) _stage.Step();
        Assert.Equal("start end", heard);
        Assert.False(flight.IsActive);
        Assert.InRange(Vector2.Distance(new Vector2(400, 300), flying.Node.Position), 0, 0.01f);
        // The reward disappears by shrinking to zero, so its node can still be read here.
        Assert.Equal(0, flying.Node.Scale.X);
    }

    [Fact]
    public void Animations_of_windows_end_in_the_expected_position()
    {
        var view = _stage.Show("<box size='100' pos='20,100' />");
        // Checks the planned duration first, then passes slightly more than that and compares
        // position and scale exactly. All calls share the one view, so each movement begins where
        // the previous one has left it.
        void Play(Sequence movement, double seconds, Vector2 end)
        {
            Assert.Equal(seconds, movement.Duration, 0.001);
            _stage.Pass(seconds + 0.05);
            Assert.Equal((end, Vector2.One), (view.LocalPosition, view.Scale));
        }
        // The expected 1.55 seconds belong to a call with a delay of 0.5, and the jump has to come
        // back to its starting point.
        Play(ReadyToUseAnimations.DoJumpingSequence(view, delay: 0.5f), 1.55, new Vector2(20, 100));
        Play(ReadyToUseAnimations.DoWindowVerticalSlideDown(view), 0.6, new Vector2(20, -1200));
        // The slide down has left the view at y = -1200. The slide up is expected to end at (20,
        // 100), so the view is put back there before the call.
        view.LocalPosition = new Vector2(20, 100);
        Play(ReadyToUseAnimations.DoWindowVerticalSlideUp(view), 0.8, new Vector2(20, 100));
        Play(ReadyToUseAnimations.DoCharacterHorizontalSlideBack(view), 1.15, new Vector2(-1550, 100));
        Play(ReadyToUseAnimations.DoBounceInSequence(view, new Vector2(1.5f)), 0.26, new Vector2(-1550, 100));
    }

    /// <summary>
    /// At 4:3 (1.33) the ratio is below 1.5, so the character is hidden and the days are halved. At
    /// 16:9 (1.78) neither applies, but the ratio lies between 1.6 and 2, so the hint moves from 10
    /// to 10 + 20 = 30. At 21:9 (2.33) no entry applies.
    /// </summary>
    [Theory]
    [InlineData(4 / 3f, false, 0.5f, 10)]
    [InlineData(16 / 9f, true, 1, 30)]
    [InlineData(21 / 9f, true, 1, 10)]
    public void Elements_adapt_to_the_aspect_ratio_of_the_screen(float aspect, bool isShown, float scale, float x)
    {
        // The screen gets its size before the view is shown, so the filter meets the wanted ratio
        // from the beginning.
        _stage.Engine.ScreenSize = Screen.SizeFor(aspect);
        var view = _stage.Show("""
            <box class="RatioViewFilter">
              <set field="filterDatas">
                <item maxRemoveRatio="1.5" viewElement="character" />
                <item maxRemoveRatio="1.5" viewElement="days" scale="0.5" />
                <item /> <!-- There is no such element, which is reported and does not affect the others. -->
                <item minRemoveRatio="1.6" maxRemoveRatio="2" viewElement="hint" anchorOffset="20,0" />
              </set>
              <box name="character" /><box name="days" /><box name="hint" pos="10,0" />
            </box>
            """);
        Assert.Equal((isShown, scale, x), (view.Find("character")!.ActiveSelf, view.Find("days")!.Scale.X, view.Find("hint")!.AnchoredPosition.X));
    }

    [Fact]
    public void The_animation_of_missing_items_ends_with_the_play_button()
    {
        var story = _stage.Show<NotEnoughWindowAnimation>("""
            <box class="NotEnoughWindowAnimation">
              <box name="match3Image" angle="-8" pos="-150,0" /><image name="arrowImage" pos="60,-40" />
              <box name="counter" alpha="1" angle="5" /><box name="playButton" />
            </box>
            """);
        Node Part(string name) => story.Node.Find(name)!;
        var showing = new Sequence();
        story.MakeShowAnimation(showing, startDelay: 0.2f);
        // Of these 0.6 seconds, 0.2 are the start delay. The picture has reached full size by then
        // while the button is still at zero, which proves their order.
        _stage.Pass(0.6);
        Assert.Equal(Vector2.Zero, Part("playButton").Scale);
        Assert.Equal(Vector2.One, Part("match3Image").Scale);
        _stage.Pass(0.6);
        Assert.Equal(Vector2.One, Part("playButton").Scale);
        // The parts must come to rest at the angles and the position written in the markup,
        // whatever the animation did to them on the way.
        Assert.Equal((-8f, 5f, new Vector2(60, -40)), (Part("match3Image").Angle, Part("counter").Angle, Part("arrowImage").LocalPosition));
    }

    [Fact]
    public void An_opening_animation_can_be_reversed()
    {
        // The start is the authored place plus the offset: 50 - 100 = -50, with scale 0. Without
        // autoPlay it waits there until Restart is called.
        var way = _stage.Show<TweenAnimation>("<box class='TweenAnimation' pos='50,0' fromOffset='-100,0' fromScale='0' autoPlay='false' />");
        string heard = "";
        way.Completed += () => heard += "in ";
        way.Rewound += () => heard += "out ";
        Assert.Equal((-50f, 0f), (way.Node.AnchoredPosition.X, way.Node.Scale.X));
        // The second round shows that a rewound animation can start again and that both events are
        // raised once per round, not once more for every earlier one.
        for (int i = 0; i < 2; i++)
        {
            way.Restart();
            // The markup sets no duration, so these 0.4 seconds must cover the default one in both
            // directions.
            _stage.Pass(0.4);
            Assert.Equal((50f, 1f), (way.Node.AnchoredPosition.X, way.Node.Scale.X));
            way.PlayBackwards();
            _stage.Pass(0.4);
            Assert.Equal((-50f, 0f), (way.Node.AnchoredPosition.X, way.Node.Scale.X));
        }
        Assert.Equal("in out in out ", heard);
    }

    [Fact]
    public void It_takes_two_taps_to_skip_the_film_and_it_is_over_once()
    {
        var film = _stage.Show<SeamLessCartoon>("<SeamLessCartoon size='1920x1080' />");
        int over = 0;
        film.Init(() => over++);
        _stage.Tap();
        // Two seconds lie between the first two taps, and the film must not be over after them.
        _stage.Pass(2);
        _stage.Tap();
        Assert.Equal(0, over);
        _stage.Pass(1);
        _stage.Tap();
        _stage.Tap();
        // The long wait gives the film time to reach its end in any other way as well. A second
        // call of the callback would raise the count to 2.
        _stage.Pass(20);
        Assert.Equal((1, "Background"), (over, film.Node.Get<engine.ui.Canvas>()!.Layer));
    }

    [Fact]
    public void The_parrot_finishes_what_it_is_doing_unless_it_is_urgent()
    {
        // Each pair in animations joins a state to the name of an animation in the skeleton data.
        // The assertions below read these animation names, not the states.
        var parrot = _stage.Show<KakaduHelper>(
            "<skeleton class='KakaduHelper' data='Parrot' animations='IDLE:idle IDLE_TO_LESS:sadden LESS:sad HAPPY:happy TAP:wave' />");
        var shown = parrot.Node.Get<SkeletonView>()!;
        parrot.Init();
        // A request that is not instant waits: after 1 second the parrot is still idle, after 8.2
        // it is happy, and after 9.7 it is idle again.
        parrot.SetState(KakaduState.HAPPY, isInstant: false);
        _stage.Pass(1);
        Assert.Equal("idle", shown.Animation);
        _stage.Pass(7.2);
        Assert.Equal("happy", shown.Animation);
        _stage.Pass(1.5);
        Assert.Equal("idle", shown.Animation);
        // The instant request begins with the transition from idle. The TAP that follows directly
        // does not replace it, so "sadden" leads to "sad" and "wave" is not seen.
        parrot.SetState(KakaduState.LESS, isInstant: true);
        parrot.SetState(KakaduState.TAP, isInstant: true);
        Assert.Equal("sadden", shown.Animation);
        _stage.Pass(0.8);
        Assert.Equal("sad", shown.Animation);
    }

    [Fact]
    public void Elements_are_placed_next_to_others_but_never_over_the_edge()
    {
        // The outer box reaches from -200 to 200 and from -100 to 100. The bubble is 100x50 and
        // placed by its corner with the lowest coordinates, so x may go up to 200 - 100 = 100 and
        // y up to 100 - 50 = 50.
        var view = _stage.Show("""
            <box size='400x200'>
              <box name='bubble' class='UIElementSetter' size='100x50' pivot='0,0' /><box name='large' class='UIElementSetter' size='600x50' />
            </box>
            """);
        var bubble = view.Find("bubble")!.Get<UIElementSetter>()!;
        foreach (var (wanted, place) in new[] { (new Vector2(10, 20), new Vector2(10, 20)), (new(500, 500), new(100, 50)), (new(-500, 0), new(-200, 0)) })
            Assert.Equal(place, bubble.SetPosition(wanted, Vector2.Zero));
        // The element is wider than its parent and cannot fit. At x = 100 its left half of 300
        // begins at -200, so the left edges meet and the rest sticks out on the right.
        Assert.Equal(100, view.Find("large")!.Get<UIElementSetter>()!.SetPosition(Vector2.Zero, Vector2.Zero).X);
    }

    [Fact]
    public void Icons_without_a_place_stay_where_they_are()
    {
        // Two icons of 100 fill the width of 200, with their centres at -50 and 50. The third
        // finds no room, and its unusual x of 5 shows that it was not touched.
        var view = _stage.Show("<box size='200x100'><box size='100' /><box size='100' /><box size='100' pos='5,0' /></box>");
        UIElementsSetter.CheckChildrens(view.Children, view);
        Assert.Equal([-50f, 50f, 5f], view.Children.Select(static icon => icon.LocalPosition.X));
    }
}
