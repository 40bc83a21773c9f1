/*
 * Fills a row with items made from points or rewards and reveals them one after another. Init has
 * to run before the inherited Show, which calls AddShowAnimation to add the items present at that
 * time.
 */
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using model.config;
using model.content;

namespace level.prelose;

/// <summary>Shows a row of things that are crossed out one by one.</summary>
public sealed class PreloseWindowPointsStage : PreloseWindowStage
{
    [Bound] PreloseWindowStageItem _itemPrefab;
    [Bound] Node _itemsContainer;
    [Bound] Label _topText;
    readonly List<PreloseWindowStageItem> _items = [];

    public override int StageIndex => 0;

    public void Init(IEnumerable<PrelosePointData> points, string text)
    {
        _topText.Text = text;
        // Clone copies the item it is called on, so the chosen prefab decides the look. Items are
        // appended, and a second Init would lengthen the row.
        foreach (var point in points) _items.Add(GetPrefab(point).Clone(point, _itemsContainer));
    }

    public void Init(IEnumerable<IReward> rewards, string text)
    {
        _topText.Text = text;
        foreach (var reward in rewards) _items.Add(_itemPrefab.Clone(reward, _itemsContainer));
    }

    protected override void AddShowAnimation(Sequence sequence)
    {
        float start = 0.2f;
        // Items that no longer exist take no time slot: three remaining ones start at 0.2, 0.3 and
        // 0.4 seconds.
        foreach (var item in _items.FindAll(static item => item.Exists))
        {
            sequence.Insert(start, item.GetShowSequence());
            start += 0.1f;
        }
    }

    /// <summary>
    /// Falls back to the usual item both without a custom name and when no prefab is found for it.
    /// </summary>
    PreloseWindowStageItem GetPrefab(PrelosePointData point) => point.CustomStagePrefab is { } view
        ? BaseController.SystemController.ResourceManager.GetPrefabByName<PreloseWindowStageItem>(view, ResourceGroup.gui) ?? _itemPrefab
        : _itemPrefab;
}
