using views.kit.lists;

namespace spares.lists;

/// <summary>Receives notifications about the elements in and close to the visible part of a list.</summary>
public interface IListViewDelegate
{
    void HeaderWillAppear(int sectionIndex) { }
    void HeaderDidDisappear(int sectionIndex) { }
    void CellWillAppear(IndexPath indexPath) { }
    void CellDidDisappear(IndexPath indexPath) { }
    void FooterWillAppear(int sectionIndex) { }
    void FooterDidDisappear(int sectionIndex) { }

    /// <summary>Called when all visible cells have their elements.</summary>
    void ListInitializationCompleted() { }
}
