/*
 * Lets the owner of a list handle just the notifications it needs, by passing functions for them
 * to the constructor. Each method forwards to its function and does nothing if that is null, which
 * is also the state after Cleanup.
 */
using views.kit.lists;

namespace spares.lists;

/// <summary>Passes the notifications of a list to functions.</summary>
public sealed class ListViewDelegateHolder(
    Action<int>? headerWillAppear = null,
    Action<int>? headerDidDisappear = null,
    Action<IndexPath>? cellWillAppear = null,
    Action<IndexPath>? cellDidDisappear = null,
    Action<int>? footerWillAppear = null,
    Action<int>? footerDidDisappear = null,
    Action? listInitialized = null) : IListViewDelegate
{
    /// <summary>
    /// Headers and footers are identified by their section alone, cells by an IndexPath.
    /// </summary>
    public void HeaderWillAppear(int sectionIndex) => headerWillAppear?.Invoke(sectionIndex);
    public void HeaderDidDisappear(int sectionIndex) => headerDidDisappear?.Invoke(sectionIndex);
    public void CellWillAppear(IndexPath indexPath) => cellWillAppear?.Invoke(indexPath);
    public void CellDidDisappear(IndexPath indexPath) => cellDidDisappear?.Invoke(indexPath);
    public void FooterWillAppear(int sectionIndex) => footerWillAppear?.Invoke(sectionIndex);
    public void FooterDidDisappear(int sectionIndex) => footerDidDisappear?.Invoke(sectionIndex);
    /// <summary>
    /// Implemented explicitly like the others, since the interface's own default body would
    /// otherwise run and the function would not be called.
    /// </summary>
    public void ListInitializationCompleted() => listInitialized?.Invoke();

    /// <summary>Forgets all functions, so that the list no longer keeps their owner in memory.</summary>
    public void Cleanup()
    {
        (headerWillAppear, headerDidDisappear, footerWillAppear, footerDidDisappear) = (null, null, null, null);
        (cellWillAppear, cellDidDisappear, listInitialized) = (null, null, null);
    }
}
