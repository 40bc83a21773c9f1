/*
 * Lets a list take its contents from functions passed to the constructor instead of a class
 * written for it. Each query forwards to its function, or returns a default if there is none. The
 * constructor parameters act as mutable fields, which is why Cleanup can set them to null; from
 * then on the holder reports one section without cells.
 */
using System.Numerics;
using engine.scene;
using views.kit.lists;

namespace spares.lists;

/// <summary>The contents of a list, provided by functions. What has no function is empty.</summary>
public sealed class ListViewDataSourceHolder(
    Func<int>? getSectionsCount = null,
    Func<int, Vector2>? getSectionHeaderDimension = null,
    Action<int, Action<Node>>? getSectionHeaderView = null,
    Action<int, Node>? releaseSectionHeaderView = null,
    Func<int, int>? getCellsCount = null,
    Func<IndexPath, Vector2>? getCellDimension = null,
    Action<IndexPath, Action<Node>>? getCellView = null,
    Action<IndexPath, Node>? releaseCellView = null,
    Func<int, Vector2>? getSectionFooterDimension = null,
    Action<int, Action<Node>>? getSectionFooterView = null,
    Action<int, Node>? releaseSectionFooterView = null) : IListViewDataSource
{
    /// <summary>
    /// The default is one section, not none, so a plain list needs only the functions for its
    /// cells. A function that returns 0 still yields 0.
    /// </summary>
    public int GetSectionsCount() => getSectionsCount?.Invoke() ?? 1;
    public int GetCellsCount(int sectionIndex) => getCellsCount?.Invoke(sectionIndex) ?? 0;

    public Vector2 GetCellDimension(IndexPath indexPath) => getCellDimension?.Invoke(indexPath) ?? Vector2.Zero;
    /// <summary>
    /// The node is handed over through take instead of being returned. Without a function take is
    /// not called, and the list receives no node.
    /// </summary>
    public void GetCellView(IndexPath indexPath, Action<Node> take) => getCellView?.Invoke(indexPath, take);
    /// <summary>
    /// Gives the node back to the code that supplied it. Without a function nothing is done to the
    /// node here, neither hiding nor destroying.
    /// </summary>
    public void ReleaseCellView(IndexPath indexPath, Node cellView) => releaseCellView?.Invoke(indexPath, cellView);

    /// <summary>
    /// A missing function gives a size of zero, so sections without headers need no functions for
    /// them.
    /// </summary>
    public Vector2 GetSectionHeaderDimension(int sectionIndex) => getSectionHeaderDimension?.Invoke(sectionIndex) ?? Vector2.Zero;
    public void GetSectionHeaderView(int sectionIndex, Action<Node> take) => getSectionHeaderView?.Invoke(sectionIndex, take);
    public void ReleaseSectionHeaderView(int sectionIndex, Node headerView) => releaseSectionHeaderView?.Invoke(sectionIndex, headerView);

    public Vector2 GetSectionFooterDimension(int sectionIndex) => getSectionFooterDimension?.Invoke(sectionIndex) ?? Vector2.Zero;
    public void GetSectionFooterView(int sectionIndex, Action<Node> take) => getSectionFooterView?.Invoke(sectionIndex, take);
    /// <summary>
    /// Footers follow the same rules as headers, but have their own three functions; setting one
    /// group does not affect the other.
    /// </summary>
    public void ReleaseSectionFooterView(int sectionIndex, Node footerView) => releaseSectionFooterView?.Invoke(sectionIndex, footerView);

    /// <summary>Forgets all functions, so that the list no longer keeps their owner in memory.</summary>
    public void Cleanup()
    {
        (getSectionsCount, getCellsCount, getCellDimension, getCellView, releaseCellView) = (null, null, null, null, null);
        (getSectionHeaderDimension, getSectionHeaderView, releaseSectionHeaderView) = (null, null, null);
        (getSectionFooterDimension, getSectionFooterView, releaseSectionFooterView) = (null, null, null);
    }
}
