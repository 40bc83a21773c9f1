/*
 * Lets the list treat headers, cells and footers alike by switching on an element's kind and
 * forwarding to the matching member of the data source. Headers and footers are identified by
 * their section alone, so their cell index is ignored.
 */
using System.Numerics;
using engine.scene;

namespace views.kit.lists;

/// <summary>Maps cells, headers and footers to the corresponding calls of the data source.</summary>
static class ListElementCalls
{
    public static Vector2 GetDimension(this IListViewDataSource source, ListElement element) => element.Kind switch
    {
        ListElementKind.Header => source.GetSectionHeaderDimension(element.Index.SectionIndex),
        ListElementKind.Footer => source.GetSectionFooterDimension(element.Index.SectionIndex),
        _ => source.GetCellDimension(element.Index),
    };

    /// <summary>
    /// The callback may run after this call has returned, or not at all: the default header and
    /// footer methods of the data source never invoke it.
    /// </summary>
    public static void Request(this IListViewDataSource source, ListElement element, Action<Node> take)
    {
        switch (element.Kind)
        {
            case ListElementKind.Header: source.GetSectionHeaderView(element.Index.SectionIndex, take); break;
            case ListElementKind.Footer: source.GetSectionFooterView(element.Index.SectionIndex, take); break;
            default: source.GetCellView(element.Index, take); break;
        }
    }

    public static void Release(this IListViewDataSource source, ListElement element, Node view)
    {
        switch (element.Kind)
        {
            case ListElementKind.Header: source.ReleaseSectionHeaderView(element.Index.SectionIndex, view); break;
            case ListElementKind.Footer: source.ReleaseSectionFooterView(element.Index.SectionIndex, view); break;
            default: source.ReleaseCellView(element.Index, view); break;
        }
    }
}
