/*
 * Creates the start messages from their templates and, where they take a text, fills in a
 * translation with sample values.
 */
using core;
using engine;
using engine.scene;
using engine.tasks;
using views.loader;

namespace samples;

/// <summary>Messages above the loading screen when the game starts.</summary>
static class StartSamples
{
    /// <summary>
    /// string.Format puts the sample value, such as "gui, fonts", into the translated text. Forget
    /// lets the opener return without waiting for the task of Show.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["AcceptPolicys"] = static _ => Create("AcceptPolicys"),
        ["DamagedSave"] = static _ => Create("DamagedSave").Require<StartFailure>()
            .Show(string.Format(LocalizationManager.GetTranslation("Start_SaveMended"), "2026.12.24 18:05")).Forget(),
        ["OpenTwice"] = static _ => Create("OpenTwice").Require<StartFailure>().Show(LocalizationManager.GetTranslation("Start_OpenText")).Forget(),
        ["StartFailure"] = static _ => Create("StartFailure").Require<StartFailure>()
            .Show(string.Format(LocalizationManager.GetTranslation("Start_FailureText"), "gui, fonts")).Forget(),
        ["UnreadableLevel"] = static _ => Create("UnreadableLevel").Require<StartFailure>()
            .Show(LocalizationManager.GetTranslation("Start_UnreadableText")).Forget(),
    };

    /// <summary>
    /// The parent is the loader's canvas, not "MainCanvas", which SampleGame.Show uses for views
    /// without an opener.
    /// </summary>
    static Node Create(string view) => SampleGame.Create(view, Engine.Current.Root.Find("LoaderCanvas")!);
}
