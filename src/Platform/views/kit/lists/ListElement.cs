using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;
using engine.ui;

namespace views.kit.lists;

enum ListElementKind { Header, Cell, Footer }

/// <summary>A cell, header or footer of a list: its position, and its element while it is close to the view.</summary>
sealed class ListElement(ListElementKind kind, IndexPath index)
{
    Tween? _animation;

    public ListElementKind Kind { get; } = kind;
    public IndexPath Index { get; set; } = index;

    /// <summary>From the upper left corner of the content, downwards.</summary>
    public Rect Rect { get; set; }

    public Node? Container { get; private set; }
    public Node? Content { get; private set; }
    public bool HasActiveAnimation => _animation is { IsActive: true };

    /// <summary>Elements without a size are never visible.</summary>
    public bool IsIn(Rect area) => Rect.Size != Vector2.Zero && Rect.Overlaps(area);

    Vector2 Place => new(Rect.Left, -Rect.Bottom);

    public void CreateContainer(Node content)
    {
        Container = new Node("CellContainer", content) { AnchorMin = new Vector2(0, 1), AnchorMax = new Vector2(0, 1), Pivot = new Vector2(0, 1) };
        Container.Add<CanvasGroup>();
        (Container.SizeDelta, Container.AnchoredPosition) = (Rect.Size, Place);
    }

    public void SetContent(Node view)
    {
        Content = view;
        view.SetParent(Container, keepWorldPlace: false);
        view.Scale = Vector2.One;
        view.Fill();
        view.ActiveSelf = true;
    }

    /// <summary>Returns the element after removing it from its container.</summary>
    public Node? Clear()
    {
        var view = Content;
        _animation?.Kill();
        view?.SetParent(null, keepWorldPlace: false);
        Container?.Destroy();
        (Container, Content) = (null, null);
        return view;
    }

    public void MoveToPlace(float seconds)
    {
        if (Container == null) return;
        Container.SizeDelta = Rect.Size;
        if (seconds <= 0)
        {
            // It may still be moving to an earlier position.
            _animation?.Kill(complete: true);
            Container.AnchoredPosition = Place;
        }
        else if (Container.AnchoredPosition != Place) Animate(Container.TweenAnchored(Place, seconds));
    }

    public void FadeIn(float seconds) => Animate(Container!.Require<CanvasGroup>().TweenAlpha(1, seconds).From(0.25f));
    public void FadeOut(float seconds) => Animate(Container!.Require<CanvasGroup>().TweenAlpha(0, seconds));

    void Animate(Tween tween)
    {
        _animation?.Kill();
        _animation = tween;
    }
}
