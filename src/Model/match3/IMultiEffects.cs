/*
 * Declares how the rules show a MULTI going off, alone or together with another piece, with
 * separate calls for the MULTI's own cell and for its targets.
 */
namespace match3.model;

/// <summary>Effects of MULTI pieces, alone and combined.</summary>
public interface IMultiEffects
{
    void ShowGoldenMultiSwitchVFX(int index, float delay);
    void ShowMultiActivationDelayVFX(int index);
    void ShowMultiColorDestroyVFX(int index, float destroyDelay, uint specColor);
    void ShowMultiColorTargetActivateVFX(int index, int initialIndex, uint color, float delay, float destroyDelay);
    void ShowMultiMultiDestroyVFX(int index, float delay);
    void ShowMultiMultiFlowerpotHitVFX(int index, float delay);
    void ShowMultiSpecDestroyVFX(int index, bool bomb, bool doubleActivation, float destroyDelay);
    /// <summary>
    /// Three floats follow each other here, so the compiler does not notice when they are swapped;
    /// targetDelay comes before targetCreationDelay, and duration is last.
    /// </summary>
    void ShowMultiSpecTargetActivateVFX(int index, int initialIndex, uint color, uint data, float targetDelay, float targetCreationDelay, float duration);
    void ShowMultiFlyDestroyVFX(int index, float destroyDelay);
    void ShowMultiFlyTargetActivateVFX(int index, int initialIndex, uint color, float targetDelay, float targetCreationDelay, float duration);
}
