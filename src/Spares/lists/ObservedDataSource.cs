/*
 * Stands between a list and its data source, passing each request on and telling the delegate when
 * views come and go. Counts and sizes are forwarded unchanged. Requests for views wrap the list's
 * take callback in Observe, so the notification comes when the source delivers the view, not when
 * the list asks for it.
 */
using System.Numerics;
using engine.scene;
using views.kit.lists;

namespace spares.lists;

/// <summary>Notifies a delegate when a list requests or returns the elements of a data source.</summary>
public sealed class ObservedDataSource(ListViewBase list, IListViewDataSource source) : IListViewDataSource
{
    /// <summary>
    /// Null until SetDelegate is called; requests are then forwarded without notifications. It is
    /// read at the time of each notification, so a new delegate also applies to views already
    /// requested.
    /// </summary>
    IListViewDelegate? _delegate;

    public void SetDelegate(IListViewDelegate listDelegate) => _delegate = listDelegate;

    public int GetSectionsCount() => source.GetSectionsCount();
    public int GetCellsCount(int sectionIndex) => source.GetCellsCount(sectionIndex);

    public Vector2 GetCellDimension(IndexPath indexPath) => source.GetCellDimension(indexPath);

    public void GetCellView(IndexPath indexPath, Action<Node> take) =>
        source.GetCellView(indexPath, Observe(take, () => _delegate?.CellWillAppear(indexPath)));

    public void ReleaseCellView(IndexPath indexPath, Node cellView)
    {
        // Notifies before the release, while the source has not yet taken the view back.
        _delegate?.CellDidDisappear(indexPath);
        source.ReleaseCellView(indexPath, cellView);
    }

    public Vector2 GetSectionHeaderDimension(int sectionIndex) => source.GetSectionHeaderDimension(sectionIndex);

    public void GetSectionHeaderView(int sectionIndex, Action<Node> take) =>
        source.GetSectionHeaderView(sectionIndex, Observe(take, () => _delegate?.HeaderWillAppear(sectionIndex)));

    public void ReleaseSectionHeaderView(int sectionIndex, Node headerView)
    {
        _delegate?.HeaderDidDisappear(sectionIndex);
        source.ReleaseSectionHeaderView(sectionIndex, headerView);
    }

    public Vector2 GetSectionFooterDimension(int sectionIndex) => source.GetSectionFooterDimension(sectionIndex);

    public void GetSectionFooterView(int sectionIndex, Action<Node> take) =>
        source.GetSectionFooterView(sectionIndex, Observe(take, () => _delegate?.FooterWillAppear(sectionIndex)));

    public void ReleaseSectionFooterView(int sectionIndex, Node footerView)
    {
        _delegate?.FooterDidDisappear(sectionIndex);
        source.ReleaseSectionFooterView(sectionIndex, footerView);
    }

    /// <summary>
    /// Wraps take so that the delegate hears of the view before the list receives it. If the source
    /// never calls the wrapper, no notification is sent.
    /// </summary>
    Action<Node> Observe(Action<Node> take, Action willAppear) => view =>
    {
        willAppear();
        // Compares the state before and after take, so completion is reported only by the view
        // whose delivery turns IsListInitialized from false to true.
        bool wasInitialized = list.IsListInitialized;
        take(view);
        if (!wasInitialized && list.IsListInitialized) _delegate?.ListInitializationCompleted();
    };
}
