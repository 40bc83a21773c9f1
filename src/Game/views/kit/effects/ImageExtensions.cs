using engine.draw;

namespace views.kit.effects;

public static class ImageExtensions
{
    /// <summary>Gives a picture the shape of its sprite, without making its longer side longer.</summary>
    public static void FitInRect(this Image image)
    {
        if (image.ShownSprite?.Size is not { } size) return;
        var room = image.Node.Size;
        image.Node.Size = size.X > size.Y ? room with { Y = room.X * size.Y / size.X } : room with { X = room.Y * size.X / size.Y };
    }
}
