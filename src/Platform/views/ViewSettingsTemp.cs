/*
 * Holds one mutable set of animation values, which callers reach through Current. ResetDefaults
 * fills the fields when the instance is created and can be called again later to discard changes
 * made at runtime. The fields are independent of each other, so changing one duration does not
 * shift the delays of the steps that follow it. The two scale limits are constants and stay
 * outside of both changes and resets.
 */
using engine.tweens;
using model.config;

namespace views;

/// <summary>Times in seconds and curves for the animations of windows, panels and the backdrop. Testers can change them at runtime.</summary>
public sealed class ViewSettingsTemp
{
    /// <summary>
    /// The factory can call the private constructor because it is written inside this class.
    /// </summary>
    static readonly PerGame<ViewSettingsTemp> Running = new(static () => new ViewSettingsTemp());

    /// <summary>The scales between which an opening window swings.</summary>
    public const float WIN_SHOW_SCALE_MAX = 1.02f, WIN_SHOW_SCALE_MID = 0.995f;

    public float PANEL_SHOW_DELAY, PANEL_SHOW_TIME, PANEL_HIDE_DELAY, PANEL_HIDE_TIME;
    public Ease PANEL_SHOW_EASE, PANEL_HIDE_EASE;

    public float BACK_SHOW_DELAY, BACK_SHOW_TIME, BACK_HIDE_DELAY, BACK_HIDE_TIME;
    public Ease BACK_SHOW_EASE, BACK_HIDE_EASE;

    /// <summary>
    /// With the defaults, each delay is the end of the step before: 0 + 0.2 = 0.2, then 0.2 + 0.15
    /// = 0.35, and the last step ends at 0.35 + 0.1 = 0.45 seconds. Whoever changes a time must
    /// adapt the later delays too.
    /// </summary>
    public float WIN_SHOW_SCALE_DELAY, WIN_SHOW_SCALE_MID_DELAY, WIN_SHOW_SCALE_MAX_DELAY;
    public float WIN_SHOW_SCALE_MAX_TIME, WIN_SHOW_SCALE_MID_TIME, WIN_SHOW_SCALE_TIME;
    public float WIN_SHOW_SCALE_FROM, WIN_SHOW_SCALE_TO;

    public float WIN_SHOW_FADE_DELAY, WIN_SHOW_FADE_TIME, WIN_SHOW_FADE_FROM, WIN_SHOW_FADE_TO;
    public Ease WIN_SHOW_FADE_EASE;

    /// <summary>The parts of a window appear one by one after it.</summary>
    public float WIN_PARTS_DELAY, WIN_PARTS_STEP, WIN_PARTS_TIME;

    /// <summary>
    /// By default the fade ends after 0.025 seconds, before the scaling ends at 0.066.
    /// </summary>
    public float WIN_HIDE_SCALE_DELAY, WIN_HIDE_SCALE_TIME, WIN_HIDE_SCALE_TO, WIN_HIDE_FADE_DELAY, WIN_HIDE_FADE_TIME, WIN_HIDE_FADE_TO;
    public Ease WIN_HIDE_SCALE_EASE, WIN_HIDE_FADE_EASE;

    public float WIN_LEAVES_DELAY, WIN_LEAVES_STRENGTH, WIN_LEAVES_DURATION_MIN, WIN_LEAVES_DURATION_MAX;
    public Ease WIN_LEAVES_EASE;

    public float WIN_FLOWERS_ROTATION_DELAY, WIN_FLOWERS_ROTATION_STRENGTH, WIN_FLOWERS_ROTATION_DURATION;
    public float WIN_FLOWERS_SCALE_DELAY, WIN_FLOWERS_SCALE_STRENGTH, WIN_FLOWERS_SCALE_DURATION;

    /// <summary>
    /// No field has an initializer, so without this call every time and scale would start at 0.
    /// </summary>
    ViewSettingsTemp() => ResetDefaults();

    public static ViewSettingsTemp Current => Running.Value;

    /// <summary>
    /// A new field needs a line here too, otherwise it starts at 0 and keeps its runtime changes
    /// after a reset.
    /// </summary>
    public void ResetDefaults()
    {
        (PANEL_SHOW_DELAY, PANEL_SHOW_TIME, PANEL_SHOW_EASE) = (0, 0.1968893f, Ease.OutExpo);
        (PANEL_HIDE_DELAY, PANEL_HIDE_TIME, PANEL_HIDE_EASE) = (0, 0.1f, Ease.Linear);

        (BACK_SHOW_DELAY, BACK_SHOW_TIME, BACK_SHOW_EASE) = (0, 0.1f, Ease.InSine);
        (BACK_HIDE_DELAY, BACK_HIDE_TIME, BACK_HIDE_EASE) = (0, 0.1f, Ease.Linear);

        (WIN_SHOW_SCALE_FROM, WIN_SHOW_SCALE_TO) = (0.95f, 1);
        (WIN_SHOW_SCALE_DELAY, WIN_SHOW_SCALE_MAX_TIME) = (0, 0.2f);
        (WIN_SHOW_SCALE_MID_DELAY, WIN_SHOW_SCALE_MID_TIME) = (0.2f, 0.15f);
        (WIN_SHOW_SCALE_MAX_DELAY, WIN_SHOW_SCALE_TIME) = (0.35f, 0.1f);
        (WIN_SHOW_FADE_FROM, WIN_SHOW_FADE_TO) = (0.5f, 1);
        (WIN_SHOW_FADE_DELAY, WIN_SHOW_FADE_TIME, WIN_SHOW_FADE_EASE) = (0, 0.1f, Ease.Linear);
        (WIN_PARTS_DELAY, WIN_PARTS_STEP, WIN_PARTS_TIME) = (0.05f, 0.05f, 0.25f);

        (WIN_HIDE_SCALE_DELAY, WIN_HIDE_SCALE_TIME, WIN_HIDE_SCALE_TO, WIN_HIDE_SCALE_EASE) = (0, 0.066f, 0.89f, Ease.Linear);
        (WIN_HIDE_FADE_DELAY, WIN_HIDE_FADE_TIME, WIN_HIDE_FADE_TO, WIN_HIDE_FADE_EASE) = (0, 0.025f, 0, Ease.InCirc);

        (WIN_LEAVES_DELAY, WIN_LEAVES_STRENGTH, WIN_LEAVES_EASE) = (0, 1, Ease.OutBack);
        (WIN_LEAVES_DURATION_MIN, WIN_LEAVES_DURATION_MAX) = (0.5f, 0.7f);
        (WIN_FLOWERS_ROTATION_DELAY, WIN_FLOWERS_ROTATION_STRENGTH, WIN_FLOWERS_ROTATION_DURATION) = (0, 0.1f, 0.45f);
        (WIN_FLOWERS_SCALE_DELAY, WIN_FLOWERS_SCALE_STRENGTH, WIN_FLOWERS_SCALE_DURATION) = (0, 0.01f, 0.45f);
    }
}
