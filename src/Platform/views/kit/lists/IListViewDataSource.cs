using System.Numerics;
using engine.scene;

namespace views.kit.lists;

/// <summary>
/// Knows what a list shows. It owns the elements: the list asks for one when it comes near the view and gives it back when it has
/// left, to be filled anew for another place. An element may also come later. A size of nothing means that there is none.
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
