using core;
using engine;
using engine.audio;
using engine.content;
using engine.tasks;
using match3.model;
using model.config;
using Newtonsoft.Json;

namespace sound;

/// <summary>
/// Plays and stops all sounds and music. Calls return immediately, from any thread; a separate thread does the work in order. Nothing plays before
/// <see cref="Init"/> or after <see cref="Destroy"/>.
/// </summary>
public static partial class SoundManager
{
    /// <summary>One for each value of <see cref="AudioMixerType"/>. Cancels sounds that are still delayed.</summary>
    static readonly PerGame<CancellationTokenSource[]> Waiting = new(static () => [new(), new(), new(), new()]);

    static readonly PerGame<ActionQueue?> Queue = new(static () => null);
    static readonly PerGame<SoundPlayer> Player = new(static () => null!);

    static CancellationTokenSource[] Delays => Waiting.Value;

    /// <summary>Starts the sound; restarts it if necessary.</summary>
    public static void Init(IContentCatalogue content)
    {
        Destroy();
        var queue = new ActionQueue();
        Player.Value = new SoundPlayer(Engine.Current.Audio, content, ReadTable(content), queue);
        Queue.Value = queue;
    }

    /// <summary>Fades out all sounds and cancels delayed ones.</summary>
    public static void Destroy()
    {
        if (Interlocked.Exchange(ref Queue.Value, null) is not { } queue) return;
        CancelDelays(AudioMixerType.Any);
        var player = Player.Value;
        queue.Clear();
        queue.Enqueue(() => player.StopSoundsByType(AudioMixerType.Any, immediate: false));
        queue.Close();
    }

    /// <param name="delay">Seconds of game time.</param>
    /// <param name="stopId">Distinguishes several plays of the same clip for stopping them.</param>
    public static void Play(AudioClipType clip, AudioMixerType mixer = AudioMixerType.Sound, float delay = 0, int stopId = -1)
    {
        if (clip == AudioClipType.None) return;
        if (delay <= 0) Queue.Value?.Enqueue(() => Player.Value.Play(clip, mixer, stopId));
        else if (Engine.IsMainThread) PlayLater(clip, mixer, delay, stopId).Forget();
        else MainThreadDispatcher.ExecuteInUpdate(() => Play(clip, mixer, delay, stopId));
    }

    /// <summary>For sounds that belong to a view. Returns null if the recording does not exist or sound is off.</summary>
    public static Playing? Prepare(string bank, string recording) => Queue.Value == null ? null : Player.Value.Prepare(bank, recording);

    /// <summary>Stops all plays of the clip that were started with this id.</summary>
    public static void StopSound(AudioClipType clip, bool immediate = false, int stopId = -1) =>
        Queue.Value?.Enqueue(() => Player.Value.StopSound(clip, immediate, stopId));

    /// <summary>Stops all sounds with these tags, including delayed ones.</summary>
    public static void StopSoundsByType(AudioMixerType mask, bool immediate = false)
    {
        CancelDelays(mask);
        Queue.Value?.Enqueue(() => Player.Value.StopSoundsByType(mask, immediate));
    }

    /// <summary>Sets the place whose own music is used from now on, if it has any.</summary>
    public static void SetPlace(string place) => Queue.Value?.Enqueue(() => Player.Value.SetPlace(place));

    public static void SetMusicState(bool isActive) => Queue.Value?.Enqueue(() => Player.Value.SetMuted(Bus.Music, !isActive));
    public static void SetSfxState(bool isActive) => Queue.Value?.Enqueue(() => Player.Value.SetMuted(Bus.Effects, !isActive));

    /// <summary>Frees all sounds that are not playing, because a new scene has other ones.</summary>
    public static void UnloadSoundBanks() => Queue.Value?.Enqueue(() => Player.Value.UnloadSoundBanks());

    public static void PreloadMetaSound()
    {
        if (TestSwitches.Current.PreloadSounds) Queue.Value?.Enqueue(() => Player.Value.Preload(MetaClips));
    }

    public static void PreloadM3Sound(LevelData level)
    {
        if (!TestSwitches.Current.PreloadSounds) return;
        var clips = level.MechanicsList().SelectMany(static mechanic => CoverClips.GetValueOrDefault(mechanic, []).Concat(BoardKind.SoundsOf(mechanic)));
        var sounds = M3Clips.Concat(clips.Select(static clip => (clip, 5))).ToArray();
        Queue.Value?.Enqueue(() => Player.Value.Preload(sounds));
    }

    /// <summary>For testers: logs which clips cannot be played.</summary>
    public static void TestSounds()
    {
        if (Queue.Value is not { } queue) return;
        queue.Clear();
        queue.Enqueue(() =>
        {
            Player.Value.Test();
            queue.Clear();
        });
    }

    static async Task PlayLater(AudioClipType clip, AudioMixerType mixer, float delay, int stopId)
    {
        await Wait.Seconds(delay, Delays[(int)mixer].Token);
        Play(clip, mixer, 0, stopId);
    }

    static void CancelDelays(AudioMixerType mask)
    {
        for (int mixer = 0; mixer < Delays.Length; mixer++)
            if ((mixer & (int)mask) == mixer) Interlocked.Exchange(ref Delays[mixer], new CancellationTokenSource()).Cancel();
    }

    static Dictionary<AudioClipType, SoundEventData[]> ReadTable(IContentCatalogue content)
    {
        using var asset = content.LoadAsset(SoundEventsData.AssetName);
        asset.Finish();
        try
        {
            var table = JsonConvert.DeserializeObject<SoundEventsData>(asset.Find<string>(SoundEventsData.AssetName) ?? "");
            if (table != null)
                return table.Sounds.Where(static sound => sound.ClipType != AudioClipType.None).GroupBy(static sound => sound.ClipType)
                    .ToDictionary(static sounds => sounds.Key, static sounds => sounds.ToArray());
            Log.Error("[SoundManager] There is no list of the sounds: the game is silent");
        }
        catch (JsonException failure)
        {
            Log.Error($"[SoundManager] The list of the sounds is damaged, the game is silent: {failure.Message}");
        }
        return [];
    }
}
