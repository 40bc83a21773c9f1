/*
 * Gives the carousel on the same node one page of 150 by 150 per picture, once at creation and in
 * array order.
 */
using engine.draw;
using engine.scene;
using views.kit.lists;

namespace gallery.kit;

/// <summary>Fills a carousel.</summary>
sealed class CarouselPages : Component
{
    [Bound] Sprite[] _pictures;

    protected override void OnCreate()
    {
        var carousel = Node.Require<CarouselComponent>();
        foreach (var picture in _pictures)
            carousel.AddItem(new Node("page") { SizeDelta = new(150) }.Add(new Image { Sprite = picture }).Node);
    }
}
