/*
 * Checks that a list can get its headers and cells from plain functions and can report back
 * through others. A data source holder supplies sizes and views, a delegate holder writes each
 * notice into a list of strings, and an observed source ties the two to the list. The single test
 * loads the list, clears it, then cleans up both holders and reloads, comparing the names of the
 * shown nodes and the notices after each stage. Layout needs a step of the stage after ReloadData
 * before the result is read.
 */
using System.Numerics;
using engine.scene;
using spares.lists;
using tests.views.kit;
using views.kit.lists;

namespace tests.spares;

/// <summary>Lists whose contents are provided by functions.</summary>
public sealed class ListHolderTests : IDisposable
{
    readonly KitStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_list_is_filled_by_functions_until_they_are_forgotten()
    {
        var (source, told) = CreateSource();
        var listener = new ListViewDelegateHolder(
            headerWillAppear: section => told.Add($"header {section}"), cellWillAppear: cell => told.Add($"cell {cell.CellIndex}"),
            cellDidDisappear: cell => told.Add($"no cell {cell.CellIndex}"), listInitialized: () => told.Add("complete"));
        var list = _stage.Show<ListViewBase>("<scroll size='300x500' class='ListViewBase' />");
        var observed = new ObservedDataSource(list, source);
        observed.SetDelegate(listener);
        list.SetDataSource(observed);
        list.ReloadData();
        _stage.Step();
        Assert.Equal(["title", "a", "b"], GetShown(list));
        // Distinct and Order leave open how often and in which order the notices arrive.
        Assert.Equal(["cell 0", "cell 1", "complete", "header 0"], told.Distinct().Order());

        told.Clear();
        list.ClearData();
        // No Distinct here: clearing must report the disappearance of each cell exactly once.
        Assert.Equal(["no cell 0", "no cell 1"], told.Order());
        told.Clear();
        source.Cleanup();
        listener.Cleanup();
        // With the functions forgotten, a reload must yield an empty list and no notice, rather
        // than call them again.
        list.ReloadData();
        _stage.Step();
        Assert.Equal(([], 0), (GetShown(list), told.Count));
    }

    /// <summary>
    /// The header of 50 and two cells of 100 take 250 of the 500 units in height, so everything is
    /// in view without scrolling. Views are handed over through the take callback, not returned.
    /// </summary>
    static (ListViewDataSourceHolder Source, List<string> Told) CreateSource() => (new ListViewDataSourceHolder(
        getSectionHeaderDimension: static _ => new Vector2(300, 50), getSectionHeaderView: static (_, take) => take(new Node("title")),
        getCellsCount: static _ => 2, getCellDimension: static _ => new Vector2(300, 100),
        getCellView: static (cell, take) => take(new Node(cell.CellIndex == 0 ? "a" : "b"))), []);

    /// <summary>
    /// Sorting by falling Y gives the order from top to bottom, whatever order the cells were added
    /// in.
    /// </summary>
    static string[] GetShown(ListViewBase list) => [.. list.Node.Children[0].Children
        .OrderByDescending(static cell => cell.AnchoredPosition.Y).SelectMany(static cell => cell.Children).Select(static view => view.Name)];
}
