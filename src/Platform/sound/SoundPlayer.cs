/*
 * Plays clips through reusable Sound instances that move between two collections. Play takes an
 * idle instance of the recording that _turns names, or creates one from a bank loaded on demand,
 * and files it under _playing; when it ends, a queued TakeBack returns it to _idle. The
 * collections have no locks, so everything except Prepare has to run through the ActionQueue, as
 * SoundManager does.
 */
using core;
using engine;
using engine.audio;
using engine.content;
using model.config;

namespace sound;

/// <summary>The work of the sound thread. Sounds that cannot be played are logged.</summary>
sealed class SoundPlayer(Mixer mixer, IContentCatalogue content, IReadOnlyDictionary<AudioClipType, SoundEventData[]> clips, ActionQueue queue)
{
    readonly Dictionary<string, SoundBank> _loadedBanks = [];
    readonly Dictionary<AudioClipType, HashSet<Sound>> _playing = [];
    /// <summary>
    /// Keyed by recording, not by clip as _playing is: a clip can have several recordings, and an
    /// instance can replay only its own.
    /// </summary>
    readonly Dictionary<SoundEventKeys, Stack<Sound>> _idle = [];
    readonly Turns _turns = new(clips);
    int _created;

    public void Play(AudioClipType clip, AudioMixerType mixerType, int stopId)
    {
        // Null means that nothing could be created; Create has already logged why.
        if (GetSound(clip) is not { } sound) return;
        // A reused instance still carries the values of its last play, so both are set each time.
        sound.MixerType = mixerType;
        sound.StopId = stopId;
        Of(_playing, clip).Add(sound);
        sound.Instance.Start(_turns.Take(clip, sound.Instance.Clip));
        if (TestSwitches.Current.LogPlay) Log.Info($"[SoundManager] Start playing {clip} with stopId = {stopId} (handle: {sound.Handle})");
    }

    /// <summary>Callable from any thread.</summary>
    public Playing? Prepare(string bank, string recording)
    {
        // Touches none of the collections, so the stop methods here do not reach the returned
        // instance.
        if (content.FindBank(bank)?.Find(recording) is { } clip) return mixer.Prepare(clip);
        Log.Error($"[SoundManager] There is no recording {recording} in {bank}");
        return null;
    }

    public void StopSound(AudioClipType clip, bool immediate, int stopId) =>
        Stop(Of(_playing, clip).Where(sound => sound.StopId == stopId), immediate);

    /// <summary>
    /// A sound matches if all bits of its type are in the mask: type 1 matches mask 3, but type 3
    /// does not match mask 1.
    /// </summary>
    public void StopSoundsByType(AudioMixerType mask, bool immediate) =>
        Stop(_playing.Values.SelectMany(static sounds => sounds).Where(sound => (sound.MixerType & mask) == sound.MixerType), immediate);

    /// <inheritdoc cref="Turns.Place"/>
    public void SetPlace(string place) => _turns.Place = place;

    public void SetMuted(Bus bus, bool isMuted) => mixer.SetMuted(bus, isMuted);

    /// <summary>Frees everything that is not playing.</summary>
    public void UnloadSoundBanks()
    {
        // Idle instances go first, because they belong to banks that may be unloaded below.
        _idle.Clear();
        var needed = _playing.Values.SelectMany(static sounds => sounds).Where(static sound => sound.Instance.IsPlaying)
            .Select(static sound => sound.Keys.BankKey).ToHashSet();
        foreach (var (key, bank) in _loadedBanks)
        {
            if (needed.Contains(key)) continue;
            bank.Unload();
            // A Dictionary tolerates Remove while it is enumerated; adding an entry here would
            // make the loop throw.
            _loadedBanks.Remove(key);
            if (TestSwitches.Current.LogPlay) Log.Info($"[SoundManager] Sound bank {key} unloaded");
        }
    }

    /// <summary>Loads each clip with the given number of instances.</summary>
    public void Preload(IEnumerable<(AudioClipType Clip, int Count)> sounds)
    {
        foreach (var (clip, count) in sounds)
            for (int i = 0; i < count; i++)
                if (Create(clip) is { } sound) Of(_idle, sound.Keys).Push(sound);
    }

    /// <summary>Loads every clip, and logs those that cannot be played.</summary>
    public void Test()
    {
        StopSoundsByType(AudioMixerType.Any, immediate: true);
        UnloadSoundBanks();
        foreach (var (clip, keys, _) in clips.Values.SelectMany(static recordings => recordings))
            if (Create(clip, keys) != null) Log.Info($"[SoundManager] {keys.EventKey} successfully loaded from {keys.BankKey}");
        // The instances created above were put in neither collection, so they do not keep their
        // banks loaded.
        UnloadSoundBanks();
    }

    /// <summary>
    /// Without a recording or an idle instance this falls through to Create, which also logs a
    /// missing recording.
    /// </summary>
    Sound? GetSound(AudioClipType clip) => _turns.GetNext(clip) is { } keys && Of(_idle, keys).TryPop(out var sound) ? sound : Create(clip);

    Sound? Create(AudioClipType clip)
    {
        if (_turns.GetNext(clip) is { } keys) return Create(clip, keys);
        Log.Error($"[SoundManager] Sound bank {clip} is not exists");
        return null;
    }

    Sound? Create(AudioClipType clip, SoundEventKeys keys)
    {
        if (GetBank(keys.BankKey) is not { } bank) return null;
        if (bank.Find(keys.EventKey) is not { } recording)
        {
            Log.Error($"[SoundManager] Event {clip} is not exists");
            return null;
        }
        var sound = new Sound(clip, keys, ++_created, mixer.Prepare(recording));
        // Only queues the return, whichever thread raises Ended. This also keeps _playing
        // unchanged while Stop is still enumerating it.
        sound.Instance.Ended += () => queue.Enqueue(() => TakeBack(sound));
        return sound;
    }

    SoundBank? GetBank(string key)
    {
        if (_loadedBanks.TryGetValue(key, out var loaded)) return loaded;
        if (content.FindBank(key) is not { } bank)
        {
            Log.Error($"[SoundManager] Error on loading sound bank {key} : there is none");
            return null;
        }
        if (TestSwitches.Current.LogPlay) Log.Info($"[SoundManager] Load sound bank {key}");
        // The bank stays here until UnloadSoundBanks, so later sounds from it skip the catalogue.
        _loadedBanks.Add(key, bank);
        return bank;
    }

    void TakeBack(Sound sound)
    {
        // Play has already created this set, and sets are never removed, so the key exists.
        _playing[sound.ClipType].Remove(sound);
        Of(_idle, sound.Keys).Push(sound);
        if (TestSwitches.Current.LogPlay) Log.Info($"[SoundManager] Stop playing {sound.ClipType} with stopId {sound.StopId} (handle: {sound.Handle})");
    }

    static void Stop(IEnumerable<Sound> sounds, bool immediate)
    {
        foreach (var sound in sounds)
        {
            sound.Instance.Stop(immediate);
            if (TestSwitches.Current.LogPlay)
                Log.Info($"[SoundManager] {sound.ClipType} with stopId = {sound.StopId} stopped manually (handle: {sound.Handle})");
        }
    }

    /// <summary>
    /// Stores the new collection when the key is missing, so callers can add to the result
    /// directly. Stopping a clip that was never played just leaves an empty set.
    /// </summary>
    static TValue Of<TKey, TValue>(Dictionary<TKey, TValue> sounds, TKey key) where TKey : notnull where TValue : new()
    {
        if (!sounds.TryGetValue(key, out var found)) sounds.Add(key, found = new TValue());
        return found;
    }
}
