/*
 * Lists the PNG files of the working folder as buttons and passes a tapped one to the ground page.
 * Scan looks at the folder once a second and rebuilds the list when the names differ. The file is
 * read at the tap, so a picture edited under the same name is loaded afresh.
 */
using System.Collections;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using Raylib_cs;
using Color = engine.Color;

namespace gallery.pages;

/// <summary>A button for each PNG file in the working folder. A tap shows the file on the <see cref="GroundPage"/>.</summary>
sealed class GroundTextures : Component
{
    [Bound] ListView _buttons;
    string[] _paths = [];

    protected override void OnFirstFrame() => Run(Scan());

    /// <summary>Returns null if the file has gone or is not a picture.</summary>
    static Texture? Read(string path)
    {
        var picture = Raylib.LoadImage(path);
        if (!Raylib.IsImageValid(picture)) return null;
        int width = picture.Width, height = picture.Height;
        // Copies the colours out, so that the image can be unloaded while the paint function below
        // still has its data.
        var pixels = Enumerable.Range(0, width * height).Select(index => Raylib.GetImageColor(picture, index % width, index / width)).ToArray();
        Raylib.UnloadImage(picture);
        return DrawnTexture.Create(path, width, height, point =>
        {
            // Points lie at pixel centres, so the casts round down to the pixel: (3.5, 2.5) at a
            // width of 10 is index 23.
            var pixel = pixels[(int)point.X + (int)point.Y * width];
            return new Color(pixel.R / 255f, pixel.G / 255f, pixel.B / 255f, pixel.A / 255f);
        });
    }

    static void Try(string path)
    {
        if (Read(path) is { } texture) Engine.Current.Root.GetBelow<GroundPage>()?.TryTexture(texture);
        else Log.Warning($"{path} cannot be read as a picture");
    }

    IEnumerator Scan()
    {
        while (true)
        {
            // Sorting makes the comparison independent of the order in which the folder is read.
            // The ending is case-sensitive, so "A.PNG" is left out.
            string[] paths = [.. Directory.GetFiles(".").Where(static path => path.EndsWith(".png", StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
            if (!paths.SequenceEqual(_paths))
            {
                _paths = paths;
                _buttons.Show<Button>(paths.Length, (button, index) =>
                {
                    button.Node.GetBelow<Label>()!.Text = Path.GetFileName(paths[index]);
                    button.Clicked.Set(() => Try(paths[index]));
                });
            }
            yield return new Pause(1);
        }
    }
}
