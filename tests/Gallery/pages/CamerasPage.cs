/*
 * Builds four coloured flags and shows them again through two further cameras. The small camera
 * renders into a texture whose sprite is placed on the page, while the photo camera is disabled
 * and asked once for a picture. The flags are created first, so they exist when the photo is
 * taken.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;

namespace gallery.pages;

/// <summary>A world seen by the window's camera, by one that draws to a picture, and in a photo that was read back.</summary>
static class CamerasPage
{
    public static void Build(Node page)
    {
        var world = new Node("World", page);
        string[] colors = ["#5fce3c", "#3fb4f3", "#f55f97", "#9467ef"];
        for (int i = 0; i < colors.Length; i++)
        {
            var flag = new Node("Flag", world) { LocalPosition = new Vector2(-600 + 130 * i, 100 + 60 * i), Size = new Vector2(100, 140) };
            flag.Add(new Image { Color = Color.Parse(colors[i]), LowerColor = Color.White });
        }

        var live = new RenderTexture("live", 600, 400);
        // Half a height of 200 on 400 pixels makes one unit one pixel, and the 600 by 400 view
        // takes in all four flags.
        new Node("Small camera", page) { LocalPosition = new Vector2(-400, 180) }
            .Add(new Camera { Target = live, HalfHeight = 200, Order = -1, Background = Color.Parse("#101f45") });
        AddPicture(page, Sprite.Of(live), new Vector2(300, 240));

        var camera = new Node("Photo camera", page) { LocalPosition = new Vector2(-600, 100) }
            .Add(new Camera { Target = new RenderTexture("photo", 300, 300), HalfHeight = 90, Background = Color.Clear });
        camera.Enabled = false;
        AddPicture(page, camera.TakePicture("photo"), new Vector2(300, -240));
    }

    static void AddPicture(Node page, Sprite sprite, Vector2 place)
    {
        var node = new Node("Picture", page) { LocalPosition = place };
        // Twenty units larger than the picture, which leaves a border of ten on every side.
        new Node("Ground", node) { Size = sprite.Size + new Vector2(20) }.Add(new Image { Color = Color.Parse("#ffab2e") });
        new Node("Content", node) { Size = sprite.Size }.Add(new Image { Sprite = sprite });
    }
}
