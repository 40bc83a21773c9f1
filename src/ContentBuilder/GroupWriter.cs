/*
 * Completes a draft with its sprites and writes it to the output folder. Write paints the sprites,
 * packs them into atlases, appends these to the textures already in the draft, and stores the main
 * file after the textures. It adds to the draft and to _files, so a writer and its draft serve for
 * one call only.
 */
using System.IO.Hashing;
using System.Numerics;
using builder.painting;
using builder.sprites;
using engine;
using engine.content;

namespace builder;

/// <summary>Writes the files of a group as the game reads them.</summary>
sealed class GroupWriter(string output, string name, GroupDraft draft, Cache cache)
{
    readonly List<FileEntry> _files = [];

    public GroupEntry Write(Func<SpriteRecipe, SpritePixels> paint)
    {
        var packer = new AtlasPacker();
        // Paints in parallel but hands the sprites over in the order of the recipes, so the packer
        // gets the same sequence in each build.
        packer.Pack(draft.Recipes.SelectMany(static file => file.Sprites.Select(sprite => (sprite, file)))
            .AsParallel().AsOrdered().Select(one => (one.sprite, one.file, paint(one.sprite))));
        // The packer counts its textures from 0. If the draft already holds 2, texture 0 of the
        // packer becomes 2 and its file "2.pixels". IsOpaque still gets the entry with the
        // packer's own number.
        int first = draft.Content.Textures.Count;
        draft.Content.Sprites.AddRange(packer.Entries.Select(entry => entry with { Texture = first + entry.Texture, IsOpaque = IsOpaque(entry, packer) }));
        foreach (var (_, width, height) in packer.Textures)
            draft.Content.Textures.Add(new TextureEntry($"{draft.Content.Textures.Count}.pixels", width, height, false));
        // Must have the same order as the textures in the draft, because the loop below pairs them
        // by index.
        byte[][] textures = [.. draft.Pixels, .. packer.Textures.Select(static drawn => drawn.Pixels)];
        var files = new FileEntry[textures.Length];
        Parallel.For(0, files.Length, ContentBuild.Painters, i => files[i] = Write(draft.Content.Textures[i], textures[i]));
        _files.AddRange(files);
        var stream = new MemoryStream();
        draft.Content.Write(stream);
        _files.Add(Files.Write(output, $"{name}/{GroupEntry.MainFile}", stream.ToArray()));
        return new GroupEntry(name, _files, draft.Views, [.. packer.Entries.Where(static entry => !entry.IsOnlyInAtlas).Select(static entry => entry.Name)]);
    }

    FileEntry Write(TextureEntry texture, byte[] pixels)
    {
        byte[] packed = cache.Get(typeof(SpritePainter), $"{texture.Width} {Convert.ToHexStringLower(XxHash128.Hash(pixels))}", () => PackedPixels.Pack(pixels));
        return Files.Write(output, $"{name}/{texture.File}", packed);
    }

    static bool IsOpaque(SpriteEntry sprite, AtlasPacker packer)
    {
        var (pixels, width, _) = packer.Textures[sprite.Texture];
        // A sprite with an uncovered margin is transparent there, whatever its pixels are.
        if (sprite.Covered != new Rect(Vector2.Zero, sprite.Size)) return false;
        for (int y = (int)sprite.Pixels.Bottom; y < sprite.Pixels.Top; y++)
            for (int x = (int)sprite.Pixels.Left; x < sprite.Pixels.Right; x++)
                if (pixels[(y * width + x) * 4 + 3] != byte.MaxValue) return false;
        return true;
    }
}
