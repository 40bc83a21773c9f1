/*
 * Builds one sequence in which faces pop up while a counter climbs to the number of players, then
 * swaps the text and enables the tap. The base class turns that tap into a single call of GoOn,
 * which enters the battle's scene or just closes.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using model.config;
using sound;
using views.kit.recipes;

namespace events.battleroyal;

/// <summary>Shows a hundred players gathering before the lava. When all have arrived, a tap leads to the first rock.</summary>
public sealed class BattleRoyalAutoSelectionWindow : BattleRoyalFacesWindow
{
    const string Statistic = "lava_matchmaiking_window";
    const float FacesStart = 0.5f, CountTime = 2.2f, PulseTime = 0.3f, AppearTime = 0.2f;

    [Bound] Label _playersText, _text;
    [Bound] Node _vfx;

    protected override void GoOn()
    {
        ReportAction("continue");
        // The window is handed over so that it stays until the loading screen covers it.
        if (Battle is { } battle && SystemController.ViewManager.CurrentSceneIsMeta) battle.ShowMainWindow(ThisWindow);
        else Close();
    }

    protected override void ReportAction(string action) => Battle?.SendStatistic(Statistic, action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        int all = Battle?.Players.Count ?? 0;
        ShowFaces(sequence, FacesStart);
        // This is 0.5 + 2.2 = 2.7 seconds. The pulses are placed backwards from it every 0.3
        // seconds, the earliest at 0.6, so one always lands on the text change.
        double ready = FacesStart + CountTime;
        // Counting starts at 1, so an empty or missing battle shows 1.
        sequence.Insert(FacesStart, To.Value(static () => 1f, ShowCount, Math.Max(all, 1), CountTime).WithEase(Ease.InOutQuad).WithTarget(this));
        // The last one comes with the new text.
        for (double time = ready; time > FacesStart; time -= PulseTime)
            sequence.Insert(time, ReadyToUseAnimations.DoBounceInSequence(_text.Node, new Vector2(1.05f), toPeakDuration: 0.2f));
        sequence.InsertCall(ready, () =>
        {
            _text.Text = LocalizationManager.GetTranslation("lava_start_ready_text");
            _vfx.ActiveSelf = true;
            SoundManager.Play(AudioClipType.tutor);
        });
        // The hint grows from 2.9 seconds, and taps count from 3.1.
        OfferTap(sequence, ready + AppearTime, AppearTime);
    }

    void ShowCount(float count) => _playersText.Text = MathF.Round(count).ToString(CultureInfo.InvariantCulture);
}
