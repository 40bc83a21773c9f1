/*
 * Turns laid out characters into textured, coloured quads, one layer of the text after another.
 * Paint rebuilds the quads, and Draw hands them to a DrawList, as often as wanted until the next
 * Paint. For each character and layer, the private Paint picks colours, offset and edge, while Add
 * places the corners, applies the pose and sets the texture coordinates. The quads lie in _parts,
 * one part for each run of quads with the same texture, and the order of the parts is the drawing
 * order.
 */
using System.Numerics;
using engine.draw;

namespace engine.text;

/// <summary>
/// Converts positioned characters to quads: first all shadows, then all outlines, then all fills, so that no outline covers a neighbouring letter.
/// </summary>
sealed class TextPainter
{
    /// <summary>
    /// Only the first _count entries are current; later ones keep their lists for reuse. A texture
    /// can occur in several parts: letter, picture, letter gives three in the face layer, because
    /// merging the letters would change what covers what.
    /// </summary>
    readonly List<(Texture Texture, QuadList Quads)> _parts = [];
    int _count;

    public void Draw(DrawList list)
    {
        for (int i = 0; i < _count; i++) list.AddQuads(_parts[i].Quads.Corners, _parts[i].Texture);
    }

    public void Paint(IReadOnlyList<TextCharacter> characters, int visible, TextMaterial material, Color color, Func<int, CharacterPose>? pose)
    {
        _count = 0;
        // The order of the enum's members is the order of drawing. The pose is asked for again in
        // each layer, so it must give the same answer for an index throughout the call, or a
        // letter's shadow and fill come apart.
        for (var layer = Layer.Shadow; layer <= Layer.Face; layer++)
            for (int i = 0; i < visible; i++)
                Paint(characters[i], layer, material, color, pose?.Invoke(i) ?? CharacterPose.Rest);
    }

    enum Layer { Shadow, Glow, Depth, Outline, Face }

    void Paint(TextCharacter character, Layer layer, TextMaterial textMaterial, Color textColor, CharacterPose pose)
    {
        var piece = character.Piece;
        float alpha = textColor.A * pose.Alpha;
        if (piece.IsBlank || piece.IsLineEnd || alpha <= 0) return;
        if (piece.Sprite is { } sprite)
        {
            // Pictures appear in one layer only, without shadow or outline, and take just the
            // alpha of the text's colour.
            if (layer == Layer.Face) AddSprite(sprite, character, alpha, pose);
            return;
        }

        var material = piece.Style.Material ?? textMaterial;
        // A colour tag overrides the material's fill.
        var face = piece.Style.Color ?? material.Face ?? textColor.WithAlpha(1);
        // A colour tag also switches off the gradient, since both edges then get the same fill.
        var lowerFace = piece.Style.Color == null && material.LowerFace is { } lower ? lower : face;
        // With an OutlineWidth of 0.1 and a GlowWidth of 0.2, the glow gets width 0.2 and softness
        // 0.1, so it is centred outside the outline.
        var (offset, width, softness, upper, below) = layer switch
        {
            Layer.Shadow => (material.ShadowOffset, material.OutlineWidth, material.ShadowSoftness, material.Shadow, material.Shadow),
            Layer.Glow => (Vector2.Zero, material.OutlineWidth + material.GlowWidth / 2, material.GlowWidth / 2, material.Glow, material.Glow),
            Layer.Depth => (new Vector2(0, -material.Depth), material.OutlineWidth, 0, material.Outline, material.Outline),
            Layer.Outline => (Vector2.Zero, material.OutlineWidth, 0, material.Outline, material.Outline),
            _ => (Vector2.Zero, 0, 0, face, lowerFace),
        };
        if (upper.A <= 0 && below.A <= 0 || layer == Layer.Depth && material.Depth <= 0 || layer == Layer.Outline && width <= 0) return;

        var (font, glyph) = piece.Style.Font.Find(piece.Character);
        if (glyph.Box.Width <= 0) return;
        var size = character.Size;
        var box = new Rect(character.Pen + (glyph.Box.Min + offset) * size, glyph.Box.Size * size);
        var corners = Add(font.Texture, box, glyph.Pixels, pose, character);
        // X is 0.5 for the plain fill and falls as the letter is widened: width 0.1 at a
        // FieldRange of 0.5 gives 0.3. It stops at 0.01, so still greater widths change nothing.
        var effect = new Vector2(Math.Max(0.01f, 0.5f - width / font.FieldRange), softness / font.FieldRange);
        for (int i = 0; i < 4; i++)
        {
            bool isUpper = i is 1 or 2;
            var tint = upper;
            if (upper != below)
            {
                // 0 at the base line and 1 at the height of capitals. Corners outside that range
                // extrapolate the gradient: 0.14 sizes below the base line at a CapHeight of 0.7
                // gives -0.2.
                float height = ((isUpper ? box.Top : box.Bottom) - character.Pen.Y) / (font.CapHeight * size);
                tint = below + (upper - below) * height;
            }
            // The text's alpha enters here for every layer, which is why the fill takes the text's
            // colour at full alpha; otherwise 0.5 would count twice and give 0.25.
            corners[i].Color = (tint with { A = tint.A * alpha }).Pack();
            corners[i].Effect = effect;
        }
    }

    void AddSprite(Sprite sprite, TextCharacter character, float alpha, CharacterPose pose)
    {
        var size = TextLayout.GetSpriteSize(sprite, character.Size);
        float scale = size.Y / sprite.Size.Y;
        // Centres the picture on the capitals. At letter size 20 and CapHeight 0.7 it is 23 high
        // and starts 7 - 11.5 = -4.5 from the base line.
        var place = character.Pen + new Vector2(0, character.Piece.Style.Font.CapHeight * character.Size / 2 - size.Y / 2);
        var box = new Rect(place + sprite.Covered.Min * scale, sprite.Covered.Size * scale);
        foreach (ref var corner in Add(sprite.Texture, box, sprite.Pixels, pose, character)) corner.Color = Color.White.WithAlpha(alpha).Pack();
    }

    Span<Vertex> Add(Texture texture, Rect box, Rect pixels, CharacterPose pose, TextCharacter character)
    {
        var corners = QuadsOf(texture).Add();
        corners[0].Position = box.Min;
        corners[1].Position = new Vector2(box.Left, box.Top);
        corners[2].Position = box.Max;
        corners[3].Position = new Vector2(box.Right, box.Bottom);
        if (pose != CharacterPose.Rest)
        {
            // The pivot comes from the pen and not from the box, so that all layers of a letter
            // turn around the same point, even a shifted shadow.
            var middle = character.Pen + new Vector2(character.Advance, character.Piece.Style.Font.CapHeight * character.Size) / 2;
            var turn = Matrix3x2.CreateScale(pose.Scale, middle) * Matrix3x2.CreateRotation(float.DegreesToRadians(pose.Angle), middle);
            foreach (ref var corner in corners)
            {
                // Slanting comes first and leaves points on the base line in place; the offset
                // comes last, so scale and angle do not affect it.
                corner.Position.X += (corner.Position.Y - character.Pen.Y) * pose.Slant;
                corner.Position = Vector2.Transform(corner.Position, turn) + pose.Offset;
            }
        }
        var texel = new Vector2(1f / texture.Width, 1f / texture.Height);
        // Rows of the texture count downwards, so the lower corners take the larger Y of the pixel
        // rectangle.
        corners[0].Uv = new Vector2(pixels.Left, pixels.Top) * texel;
        corners[1].Uv = pixels.Min * texel;
        corners[2].Uv = new Vector2(pixels.Right, pixels.Bottom) * texel;
        corners[3].Uv = pixels.Max * texel;
        return corners;
    }

    QuadList QuadsOf(Texture texture)
    {
        // Only the latest part may be extended, as adding to an earlier one would draw the quad
        // too soon.
        if (_count > 0 && _parts[_count - 1].Texture == texture) return _parts[_count - 1].Quads;
        if (_count == _parts.Count) _parts.Add((texture, new QuadList()));
        else _parts[_count] = (texture, _parts[_count].Quads);
        _parts[_count].Quads.Clear();
        return _parts[_count++].Quads;
    }
}
