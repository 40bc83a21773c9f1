/*
 * Lists the game's sounds by bank and plays them on a tap. OnFirstFrame starts SoundManager, reads
 * the sound events from JSON and fills the list of banks; a tap on a bank refills the list of
 * clips, whose taps lead to Play. SoundManager lives as long as the page, which destroys it at the
 * end.
 */
using engine.scene;
using engine.ui.controls;
using model.config;
using Newtonsoft.Json;
using sound;

namespace gallery.pages;

/// <summary>All sounds of the game by type. A tap plays one, and a second tap ends continuous ones.</summary>
sealed class SoundsPage : Component
{
    /// <summary>
    /// Looping sounds that a tap has started. Changing the bank leaves them here, so a tap on the
    /// same clip later still stops it.
    /// </summary>
    readonly HashSet<AudioClipType> _endless = [];
    [Bound] ListView _banks, _clips;
    [Bound] Toggle _musicSwitch, _effectsSwitch;

    public static void Build(Node page) => GameViews.Show(page, "SoundsPage");

    protected override void OnFirstFrame()
    {
        SoundManager.Init(GameViews.Content);
        _musicSwitch.Changed.Add(SoundManager.SetMusicState);
        _effectsSwitch.Changed.Add(SoundManager.SetSfxState);
        using var asset = GameViews.Content.LoadAsset(SoundEventsData.AssetName);
        // The load has to be complete before Find asks it for the text.
        asset.Finish();
        var banks = JsonConvert.DeserializeObject<SoundEventsData>(asset.Find<string>(SoundEventsData.AssetName)!)!.Sounds
            .GroupBy(static sound => sound.Keys.BankKey).OrderBy(static bank => bank.Key, StringComparer.Ordinal)
            .Select(static bank => bank.ToArray()).ToArray();
        // Groups are never empty, so the first sound can supply the bank's key. Showing banks[0]
        // afterwards needs at least one sound in the data.
        _banks.Show<SoundCard>(banks.Length, (card, index) => card.Show(banks[index][0].Keys.BankKey, () => Show(banks[index])));
        Show(banks[0]);
    }

    protected override void OnDestroy() => SoundManager.Destroy();

    void Show(SoundEventData[] sounds) =>
        _clips.Show<SoundCard>(sounds.Length, (card, index) => card.Show(sounds[index].ClipType.ToString(), () => Play(sounds[index])));

    void Play(SoundEventData sound)
    {
        var recording = GameViews.Content.FindBank(sound.Keys.BankKey)!.Find(sound.Keys.EventKey)!;
        // Sounds that don't loop are not remembered, so a second tap plays them again. For the
        // others, Remove both tests for a running sound and forgets it.
        if (!recording.Loops) SoundManager.Play(sound.ClipType);
        else if (_endless.Remove(sound.ClipType)) SoundManager.StopSound(sound.ClipType);
        else
        {
            _endless.Add(sound.ClipType);
            SoundManager.Play(sound.ClipType);
        }
    }
}
