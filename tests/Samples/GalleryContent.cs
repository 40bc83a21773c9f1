/*
 * Wraps the built game content and adds the views of the gallery folder to the gui group. Calls
 * are passed on to the game's content, except that listing and loading that group also cover the
 * added views. ExtendedLoad finds those among the templates.
 */
using engine.audio;
using engine.content;
using engine.draw;
using engine.scene;
using engine.templates;
using model.config;
using spares.windows;

namespace samples;

/// <summary>
/// The game's content, extended by the gallery's own views and the spare components. The game opens these views as if they belonged to the group that
/// is always loaded.
/// </summary>
public sealed class GalleryContent : IContentCatalogue
{
    const string Folder = "tests/Gallery", Group = nameof(ResourceGroup.gui);

    /// <summary>
    /// Read once for the whole process, so views added to the folder later are not seen.
    /// </summary>
    static readonly HashSet<string> Own = [.. new TemplateFolder(Folder).Names];

    readonly BuiltContent _game = new("content", Folder);

    /// <summary>
    /// Lets templates use components from the assembly that holds the spare windows.
    /// </summary>
    public GalleryContent() => Templates.Components.Add(typeof(LevelGoalWindowController).Assembly);

    public Templates Templates => _game.Templates;

    public bool HasGroup(string group) => _game.HasGroup(group);
    public IEnumerable<string> GetViews(string group) => group == Group ? [.. _game.GetViews(group), .. Own] : _game.GetViews(group);
    /// <summary>
    /// Other groups keep the game's own load, so an added view can be found only through gui.
    /// </summary>
    public IContentLoad LoadGroup(string group) => group == Group ? new ExtendedLoad(_game.LoadGroup(group), Templates) : _game.LoadGroup(group);
    public IContentLoad LoadAsset(string key) => _game.LoadAsset(key);
    public Sprite? FindSprite(string name) => _game.FindSprite(name);
    public bool HasFile(string path) => _game.HasFile(path);
    public SoundBank? FindBank(string bank) => _game.FindBank(bank);

    sealed class ExtendedLoad(IContentLoad game, Templates templates) : IContentLoad
    {
        /// <summary>
        /// State and failure are those of the game's load alone; added views come from the
        /// templates.
        /// </summary>
        public bool IsDone => game.IsDone;
        public bool IsValid => game.IsValid;
        public Exception? Failure => game.Failure;

        /// <summary>
        /// Both the type and the name must match. A sprite that shares its name with an added view
        /// is still looked up in the game's content.
        /// </summary>
        public T? Find<T>(string name) where T : class =>
            typeof(T) == typeof(Node) && Own.Contains(name) ? templates.Find(name) as T : game.Find<T>(name);

        public void Finish() => game.Finish();
        public void Dispose() => game.Dispose();
    }
}
