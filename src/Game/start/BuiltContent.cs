using core;
using engine.audio;
using engine.content;
using engine.draw;
using engine.templates;
using engine.ui.controls;
using events;
using level;
using views.kit.buttons;

namespace start;

/// <summary>The built content, with the views from their source files, which can change while the game is running.</summary>
public sealed class BuiltContent : IContentCatalogue
{
    /// <summary>Output folder of the build.</summary>
    public const string Folder = "build/content";

    const string Letters = "fonts";

    /// <summary>Without these files the game cannot start, or cannot show an error message.</summary>
    static readonly string[] Needed = ["fonts/letters.pixels", "configs/group", "core/group", "gui/group"];

    readonly Catalogue _catalogue;

    /// <exception cref="InvalidDataException">Not even an error message can be shown. The exception names the file.</exception>
    /// <param name="folders">Folders with views and styles: the game's own, and others that extend it.</param>
    public BuiltContent(params string[] folders) : this(null, folders)
    {
    }

    /// <inheritdoc cref="BuiltContent(string[])"/>
    /// <param name="remote">Groups that are downloaded.</param>
    public BuiltContent(RemoteContent? remote, params string[] folders)
    {
        Templates = new Templates(new TemplateFolder(folders));
        AddComponents(Templates.Components);
        _catalogue = new Catalogue(Folder, Templates, remote);
        // The first view needs fonts.
        var letters = _catalogue.LoadGroup(Letters);
        letters.Finish();
        if (!_catalogue.HasGroup(Letters)) throw new InvalidDataException($"{Folder}/{CatalogueFile.Name} is missing or damaged");
        if (letters.Failure is { } failure) throw new InvalidDataException(failure.Message);
        if (_catalogue.FindChanged(Needed) is { } changed) throw new InvalidDataException($"{changed} is missing or damaged");
    }

    public Templates Templates { get; }

    /// <summary>Adds the game's own elements to those available in views.</summary>
    public static void AddComponents(ComponentTypes components)
    {
        components.Add(typeof(Localize).Assembly);
        components.Add(typeof(StartLevelController).Assembly);
        components.Add(typeof(LocalEventsController).Assembly);
        components.Add(typeof(BuiltContent).Assembly);
        components.Prefer(nameof(Button), typeof(MultiImageButton));
        components.Prefer(nameof(Toggle), typeof(CustomizableToggle));
        components.Implied.Add(typeof(Localize));
    }

    public event Action<string>? DamageFound
    {
        add => _catalogue.DamageFound += value;
        remove => _catalogue.DamageFound -= value;
    }

    public RemoteContent? Remote => _catalogue.Remote;
    public bool HasGroup(string group) => _catalogue.HasGroup(group);
    public Sprite? FindSprite(string name) => _catalogue.FindSprite(name);
    public IEnumerable<string> GetViews(string group) => _catalogue.GetViews(group);
    public IContentLoad LoadGroup(string group) => _catalogue.LoadGroup(group);
    public IContentLoad LoadAsset(string key) => _catalogue.LoadAsset(key);
    public IReadOnlyList<string> FindDamage() => _catalogue.FindDamage();
    public bool HasFile(string path) => _catalogue.HasFile(path);
    public SoundBank? FindBank(string bank) => _catalogue.FindBank(bank);
}
