/*
 * Tests independent components on a KitStage, which builds a small view from markup and then
 * passes time or sends pointer input. A test reads the result from the nodes and components of
 * that view. Since the classes in the markup are attached by name, the attributes there are the
 * settings under test.
 */
using System.Numerics;
using System.Text;
using engine;
using engine.draw;
using engine.particles;
using engine.text;
using engine.ui;
using engine.ui.controls;
using match3.view;
using spares.characters;
using spares.effects;
using spares.events;
using spares.texts;
using spares.windows;
using tests.views.kit;

namespace tests.spares;

/// <summary>Effects and small components that no view of the game uses yet.</summary>
public sealed class EffectTests : IDisposable
{
    /// <summary>
    /// Created anew for each test by xUnit, so views and passed time do not carry over.
    /// </summary>
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void An_animation_restarts_whenever_its_element_appears_and_can_move_a_shine()
    {
        // The player does not start by itself, so any movement comes from AnimationStartOnEnable.
        var node = _stage.Show("<box><image class='AnimationStartOnEnable ClipPlayer UIFlareHelper' clips='SpareShine' autoPlay='false' /></box>").Children[0];
        _stage.Pass(0.5);
        Assert.Equal(0.5f, GetShine(), 0.05f);
        _stage.Pass(0.4);
        node.ActiveSelf = false;
        node.ActiveSelf = true;
        _stage.Pass(0.1);
        // Without a restart the shine would be near 1 after 0.5 + 0.4 + 0.1 seconds; after one it
        // has moved for only 0.1.
        Assert.InRange(GetShine(), 0.01f, 0.1f);

        float GetShine() => node.Require<Image>().Material!.GetFloat("_FlarePosition");
    }

    [Fact]
    public void Two_particle_systems_emit_the_same_pattern_which_differs_every_time()
    {
        var node = _stage.Show("<box><particles class='VFXParticleSeedCopy' copyTo='twin' /><particles name='twin' /></box>");
        var systems = node.AllBelow<ParticleSystem>();
        // Kept as a number, because the seed of the same system changes when the node appears
        // again.
        int? first = systems[0].Seed;
        Assert.Equal((first, true), (systems[1].Seed, systems[1].IsEmitting));
        node.ActiveSelf = false;
        node.ActiveSelf = true;
        Assert.Equal(systems[0].Seed, systems[1].Seed);
        Assert.NotEqual(first, systems[0].Seed);
    }

    [Fact]
    public void Materials_learn_where_their_picture_is_in_the_texture()
    {
        // Inactive at first, so that the sprite and material can be set before the component is
        // enabled.
        var picture = _stage.Show("<box><worldSprite class='AtlasPosition AtlasPositionHelper' active='false' /></box>").Children[0];
        var (sprite, helper) = (picture.Require<WorldSprite>(), picture.Require<AtlasPositionHelper>());
        sprite.Material = new Material("shared");
        // Without a sprite there is no area to report, and the answer is zero instead of an error.
        Assert.Equal(Vector4.Zero, helper.GetTextureSize());
        var area = new Rect(20, 10, 100, 50);
        // Four bytes for each of 200 x 100 pixels.
        var texture = new Texture("atlas", 200, 100, static () => new byte[80_000]);
        sprite.Sprite = new Sprite { Name = "part", Texture = texture, Pixels = area, Size = area.Size, Covered = new Rect(Vector2.Zero, area.Size) };
        picture.ActiveSelf = true;
        helper.UpdateMainTexture();
        Assert.Equal(new Vector4(20, 10, 100, 50), sprite.Material.GetVector("_AtlasInfo"));
        // The same area as fractions of the texture: 20/200, 10/100, 100/200 and 50/100.
        Assert.Equal(new Vector4(0.1f, 0.1f, 0.5f, 0.5f), sprite.Material.GetVector("_AtlasPosition"));
    }

    [Fact]
    public void A_quad_ten_times_its_size_fills_the_view_of_its_camera()
    {
        var quad = _stage.Show("<box class='Camera MeshView FullScreenQuad' halfHeight='300' order='-1' scale='10' />");
        var view = quad.Require<Camera>().View;
        // ToWorld applies the scale of ten, so the mesh itself must be a tenth of the view.
        // Positions 0 and 2 are opposite corners, which together fix the whole rectangle.
        Assert.Equal(view.Min, quad.ToWorld(quad.Require<MeshView>().Mesh!.Positions[0]));
        Assert.Equal(view.Max, quad.ToWorld(quad.Require<MeshView>().Mesh!.Positions[2]));
    }

    [Fact]
    public void Colours_select_a_strip_a_tint_or_a_picture()
    {
        var group = _stage.Show<ColoredElementsGroup>("""
            <box class='ColoredElementsGroup' elements='a b c d'>
              <particles name='a' class='ColoredParticleGradientMap' /><particles name='b' class='ColoredParticleMainColor' colors='#f00 #0f0' />
              <particles name='c' class='ColoredParticleSprite'><set field='ColoredParticleSprite.sprites'><item>leaf</item><item>apple</item></set></particles>
              <worldSprite name='d' class='ColoredSpriteRendererGradientMap' color='#fff 0.5' />
            </box>
            """);
        group.Modify(2);
        var systems = group.Node.AllBelow<ParticleSystem>();
        var picture = group.Node.GetBelow<WorldSprite>()!;
        // For the strips, 2 becomes 0.25 in the red channel. Green and alpha of the picture keep
        // their authored values.
        Assert.Equal((0.25f, 0.25f, 1, 0.5f), (systems[0].StartColor.At(0).R, picture.Color.R, picture.Color.G, picture.Color.A));
        // Colours and pictures count from one, so 2 selects the second entry of each list.
        Assert.Equal((new Color(0, 1, 0), "apple"), (systems[1].StartColor.At(0), systems[2].Sprites.Single().Name));
        group.Modify(0);
        // Zero is a valid strip, but names no entry in a list that counts from one, so the
        // particles stay green.
        Assert.Equal((0, new Color(0, 1, 0)), (picture.Color.R, systems[1].StartColor.At(0)));
    }

    [Fact]
    public void Content_fades_in_after_its_window_and_out_with_it()
    {
        var view = _stage.Show<EventHubWindowAnimationController>(
            "<box class='EventHubWindowAnimationController'><box name='containerCanvas' alpha='1' /></box>");
        var content = view.Node.Children[0].Require<CanvasGroup>();
        view.Init();
        view.GetShowSequence();
        _stage.Pass(0.28);
        // The content waits for its window: after 0.28 seconds it is still hidden, although the
        // markup gives it an alpha of 1.
        Assert.Equal(0, content.Alpha);
        _stage.Pass(0.6);
        // 0.88 seconds after the start the delay and the fade are both over.
        Assert.Equal(1, content.Alpha);
        view.GetHideSequence();
        _stage.Pass(0.6);
        Assert.Equal(0, content.Alpha);
    }

    [Fact]
    public void A_sign_presses_its_button()
    {
        // The sign covers 25 units around the origin and the button lies 200 away, so a press at 0
        // can reach the button only through the sign.
        var view = _stage.Show("""
            <box><box class='TutorialPointerEventSender' selectable='far' size='50' taps='true' /><button name='far' size='50' pos='200,0' /></box>
            """);
        var button = view.GetBelow<Button>()!;
        int clicks = 0;
        button.Clicked.Add(() => clicks++);
        _stage.Press(0);
        Assert.Equal(SelectableState.Pressed, button.State);
        _stage.Release(0);
        // The click belongs to the release; the press alone only changes the state.
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_nested_canvas_moves_to_the_layer_of_the_interface()
    {
        var canvas = _stage.Show<Canvas>("<box layer='Default' class='CanvasOverrideLayerSetter' />");
        Assert.Equal("UI", canvas.Layer);
    }

    [Fact]
    public void A_long_text_is_scrolled_by_dragging_and_edited_after_a_tap()
    {
        // Contains just the digits of the text. Six lines of 30 x 1.2 = 36 units are 216 high,
        // more than the 100 of the field, so there is something to scroll.
        _stage.Engine.Texts.Add(new Font("123456".Select(static letter => KeyValuePair.Create(new Rune(letter), new Glyph(0.5f, default, default))))
        {
            Name = "Body", Texture = Texture.White, Ascent = 0.9f, Descent = 0.2f, LineHeight = 1.2f, CapHeight = 0.7f, FieldRange = 0.1f,
        });
        var field = _stage.Show<ScrollingInputField>("""
            <field class='ScrollingInputField' size='300x100' multiline='true'>
              <text name='text' letterSize='30' alignment='Left' Label.anchor='Top' margin='0'>1&#10;2&#10;3&#10;4&#10;5&#10;6</text>
            </field>
            """);
        var text = field.Node.Children[0];
        _stage.Press(0);
        _stage.MoveTo(0, 30);
        _stage.MoveTo(0, 50);
        // A range, because part of the movement may be used up before it counts as dragging.
        Assert.InRange(text.AnchoredPosition.Y, 20, 50);
        _stage.MoveTo(0, 900);
        float end = text.AnchoredPosition.Y;
        // The pointer moved 900, but the text stops at its end, well before that.
        Assert.InRange(end, 60, 500);
        _stage.Release(0, 900);
        _stage.Press(0);
        _stage.MoveTo(0, 40);
        _stage.Release(0, 40);
        // Dragging further at the end neither moves the text nor starts editing; only the tap
        // below may give the focus.
        Assert.Equal((false, end), (field.IsFocused, text.AnchoredPosition.Y));
        _stage.Tap();
        Assert.True(field.IsFocused);
    }

    [Fact]
    public void A_speaker_opens_the_ring_around_them()
    {
        var speaker = _stage.Show<TutorialBubbleCharacter>("<RingedSpeaker><LeaningOwl /></RingedSpeaker>");
        var ring = speaker.Node.Parent!.Find("border")!.Require<Image>();
        // The ring is expected to be open: 0.6 of the circle, filled from the top against the
        // clock.
        Assert.Equal(new SpriteFill(FillKind.Radial360, FillOrigin.Top, 0.6f, Clockwise: false), ring.Fill);
    }

    [Fact]
    public void A_screen_of_strips_ignores_the_margins_of_pictures()
    {
        var strip = _stage.Show<SplitScreenItem>("<box class='SplitScreenItem' size='100x100'><image name='image' /></box>");
        var margins = _stage.Show<ImageAdditionalTransparentParams>("<box class='ImageAdditionalTransparentParams' additionalSizes='town:20,50' />");
        // The list names only "town", so another picture gets no additional size.
        Assert.Equal(Vector2.Zero, margins.GetSplitScreenItemAdditionalSize("lake"));
        // The size for "town" is looked up by name and passed on together with its picture; the
        // strip itself does not know the list.
        strip.Init(AuthoredViews.Sprite("town"), margins.GetSplitScreenItemAdditionalSize("town"));
        Assert.Equal(new Vector2(288, 230), strip.Node.Children[0].Size);
    }
}
