namespace views.kit.lists;

/// <summary>Is told what of a list the player sees.</summary>
public interface IListViewDelegate
{
    void HeaderWillAppear(int sectionIndex) { }
    void HeaderDidDisappear(int sectionIndex) { }
    void CellWillAppear(IndexPath indexPath) { }
    void CellDidDisappear(IndexPath indexPath) { }
    void FooterWillAppear(int sectionIndex) { }
    void FooterDidDisappear(int sectionIndex) { }

    /// <summary>All cells in view have their elements.</summary>
    void ListInitializationCompleted() { }
}
