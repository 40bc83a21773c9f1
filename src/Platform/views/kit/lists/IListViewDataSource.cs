using System.Numerics;
using engine.scene;

namespace views.kit.lists;

/// <summary>
/// Provides the contents of a list. It owns the elements: the list requests one when it comes close to the view and returns it afterwards for reuse.
/// An element may also be delivered later. A size of zero means that there is none.
/// </summary>
public interface IListViewDataSource
{
    int GetSectionsCount() => 1;
    int GetCellsCount(int sectionIndex);

    Vector2 GetCellDimension(IndexPath indexPath);
    void GetCellView(IndexPath indexPath, Action<Node> take);
    void ReleaseCellView(IndexPath indexPath, Node cellView);

    Vector2 GetSectionHeaderDimension(int sectionIndex) => Vector2.Zero;
    void GetSectionHeaderView(int sectionIndex, Action<Node> take) { }
    void ReleaseSectionHeaderView(int sectionIndex, Node headerView) => headerView.Destroy();

    Vector2 GetSectionFooterDimension(int sectionIndex) => Vector2.Zero;
    void GetSectionFooterView(int sectionIndex, Action<Node> take) { }
    void ReleaseSectionFooterView(int sectionIndex, Node footerView) => footerView.Destroy();
}
