using System.Collections;
using engine.scene;
using engine.tasks;
using match3.model;

namespace match3.view.effects;

/// <summary>Effects that point the player to something.</summary>
public sealed class BoardHints(VFXController layer) : EffectRoutines(layer)
{
    readonly List<Node> _chestHints = [];

    /// <summary>Numbers of the last chest to be marked, and of the last one that was. An earlier chest whose time comes later is skipped.</summary>
    int _lastChest, _markedChest;

    Node? _sfFrame;

    public IEnumerator ShowSfFrame(List<int> indices, float delay)
    {
        if (delay > 0) yield return new Pause(delay);
        if (Layer.GetFromPool(VFX_TYPE.SF_FRAME, true) is not { } frame) yield break;
        HideSfFrame();
        _sfFrame = frame;
        frame.Require<SfFrameController>().SetIndices(indices);
        yield return new Pause(GameFieldConfig.TOTAL_HINT_TIME);
        // Another hint may have replaced it by then.
        if (_sfFrame == frame) HideSfFrame();
    }

    public void HideSfFrame()
    {
        if (_sfFrame is not { } frame) return;
        _sfFrame = null;
        Layer.ReturnToPool(VFX_TYPE.SF_FRAME, frame);
    }

    /// <summary>Marks a chest. Called after <see cref="HideChestHint"/> with the same delay.</summary>
    public IEnumerator ShowChestHint(CellViewController targetCell, float delay)
    {
        int chest = _lastChest;
        if (delay > 0) yield return new Pause(delay);
        if (chest < _markedChest || !targetCell.Exists || Layer.GetFromPool(VFX_TYPE.CHEST_IDLE, false) is not { } hint) yield break;
        hint.SetParent(targetCell.UnderChipTransform, keepWorldPlace: false);
        hint.LocalPosition = default;
        hint.ActiveSelf = true;
        _chestHints.Add(hint);
    }

    public IEnumerator HideChestHint(float delay)
    {
        int chest = ++_lastChest;
        if (delay > 0) yield return new Pause(delay);
        if (chest < _markedChest) yield break;
        _markedChest = chest;
        foreach (var hint in _chestHints) Layer.ReturnToPool(VFX_TYPE.CHEST_IDLE, hint);
        _chestHints.Clear();
    }

    internal void Clear() => _chestHints.Clear();
}
