/*
 * Serves content from dictionaries, so tests need no files and can control when loads end. A test
 * fills groups through the indexer, and LoadGroup and LoadAsset hand out MemoryLoads that read
 * those dictionaries. Each load enters itself in Loads and stays there until it is disposed or
 * fails, which lets a test check what is still held.
 */
using engine.audio;
using engine.content;
using engine.draw;
using engine.scene;
using model.config;
using Newtonsoft.Json;

namespace tests;

/// <summary>Content that a test defines: assets by group and name. Single assets are in the group with the empty name.</summary>
sealed class MemoryContent : IContentCatalogue
{
    /// <summary>
    /// Assets by group and then by name; the indexer creates a group when its first asset is set.
    /// </summary>
    readonly Dictionary<string, Dictionary<string, object>> _groups = [];

    /// <summary>Whether loads stay in progress until the test completes them.</summary>
    public bool IsSlow { get; set; }

    /// <summary>Everything that is loading or in memory, in the order of the requests.</summary>
    public List<MemoryLoad> Loads { get; } = [];

    public Dictionary<string, SoundBank> Banks { get; } = [];
    public RemoteContent? Remote { get; set; }

    /// <summary>
    /// Names follow the order of requests, and two loads of one group appear twice.
    /// </summary>
    public string InMemory => string.Join(", ", Loads.Select(static load => load.Name));

    public object this[string group, string name]
    {
        set
        {
            if (!_groups.TryGetValue(group, out var assets)) _groups[group] = assets = [];
            assets[name] = value;
        }
    }

    public bool HasGroup(string group) => _groups.ContainsKey(group);

    /// <summary>
    /// Throws for an unknown group, as LoadGroup does, so HasGroup has to be asked first where that
    /// is possible.
    /// </summary>
    public IEnumerable<string> GetViews(string group) => _groups[group].Where(static asset => asset.Value is Node).Select(static asset => asset.Key);

    public IContentLoad LoadGroup(string group) => new MemoryLoad(this, group, _groups[group]);

    /// <summary>
    /// A missing asset doesn't fail here: the load is created anyway and its Find returns null. The
    /// load can see all single assets, with the key serving only as its name.
    /// </summary>
    public IContentLoad LoadAsset(string key) => new MemoryLoad(this, key, _groups.GetValueOrDefault("", []));

    /// <summary>
    /// Returns a placeholder for any name, so a misspelt sprite goes unnoticed here.
    /// </summary>
    public Sprite? FindSprite(string name) => AuthoredViews.Sprite(name);

    public SoundBank? FindBank(string bank) => Banks.GetValueOrDefault(bank);

    /// <summary>Adds silent clips for all sounds of the game.</summary>
    public void AddSilentSounds()
    {
        // One clip whose samples are cleared stands for all sounds, since each event below points
        // to this bank and key.
        Banks["silence"] = new SoundBank("silence", [new AudioClip("silence", 1, 1, static (_, samples) => samples.Clear())]);
        var sounds = Enum.GetValues<AudioClipType>().Select(static clip => new SoundEventData(clip, new SoundEventKeys("silence", "silence")));
        // Stored as JSON text because readers ask for a string and deserialize it themselves.
        this["", SoundEventsData.AssetName] = JsonConvert.SerializeObject(new SoundEventsData { Sounds = [.. sounds] });
    }

    public sealed class MemoryLoad : IContentLoad
    {
        readonly MemoryContent _content;
        readonly Dictionary<string, object> _assets;

        /// <summary>
        /// IsSlow is read only now, so changing it later affects new loads but not this one.
        /// </summary>
        public MemoryLoad(MemoryContent content, string name, Dictionary<string, object> assets)
        {
            (_content, Name, _assets, IsDone) = (content, name, assets, !content.IsSlow);
            content.Loads.Add(this);
        }

        public string Name { get; }
        public bool IsDone { get; private set; }
        public Exception? Failure { get; private set; }

        /// <summary>
        /// Gives null both for a missing name and for an asset of another type.
        /// </summary>
        public T? Find<T>(string name) where T : class => _assets.GetValueOrDefault(name) as T;
        public void Finish() => IsDone = true;

        /// <summary>
        /// Ends the load with an error: it counts as done, with Failure set, and leaves Loads at
        /// once. Disposing it afterwards changes nothing, as removing an absent entry has no
        /// effect.
        /// </summary>
        public void Fail()
        {
            Failure = new IOException("damaged");
            IsDone = true;
            _content.Loads.Remove(this);
        }

        public void Dispose() => _content.Loads.Remove(this);
    }
}
