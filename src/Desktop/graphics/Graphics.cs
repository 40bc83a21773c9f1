using System.Numerics;
using engine;
using engine.draw;
using Raylib_cs;
using Color = engine.Color;
using Material = engine.draw.Material;

namespace desktop.graphics;

/// <summary>Draws the lists into the window. The game's picture adapts to the window's shape as far as possible.</summary>
sealed class Graphics : IGraphics
{
    /// <summary>Seconds after which unseen textures are not expected to return.</summary>
    const double LongTime = 60;

    /// <summary>Seconds per frame for loading textures that are not visible yet.</summary>
    const double LoadingTime = 0.005;

    readonly Dictionary<string, ShaderProgram> _shaders = [];
    readonly Dictionary<(bool IsPlain, bool IsMasked, int Textures), ShaderProgram> _commonShaders = [];
    readonly VertexBuffers _buffers = new();
    readonly Func<Texture, uint> _getId;
    readonly HashSet<Texture> _textures = [];
    readonly List<Texture> _freed = [];
    readonly uint[] _bound = new uint[Batch.MaxTextures];
    DrawList? _last;

    /// <summary>Completes when there is memory for the textures that are being loaded; null if there are none.</summary>
    Task? _pool;

    (int X, int Y, int Width, int Height) _picture;

    public Graphics()
    {
        _getId = GetId;
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        FitWindow();
    }

    /// <summary>The area of the window that the game's picture fills, in pixels from the lower left corner.</summary>
    public (int X, int Y, int Width, int Height) Picture => _picture;

    public GraphicsDevice Device => DriverText.Read();

    public int DrawCalls { get; private set; }

    /// <summary>Adapts the picture to the size of the window.</summary>
    public void FitWindow()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        var size = Screen.SizeFor((float)width / Math.Max(height, 1));
        float scale = Math.Min(width / size.X, height / size.Y);
        int pictureWidth = Math.Max(1, (int)MathF.Round(size.X * scale)), pictureHeight = Math.Max(1, (int)MathF.Round(size.Y * scale));
        Engine.Current.ScreenSize = size;
        _picture = ((width - pictureWidth) / 2, (height - pictureHeight) / 2, pictureWidth, pictureHeight);
    }

    public void Draw(DrawList list)
    {
        _last = list;
        DrawCalls = 0;
        if (list.PassCount == 0) return;
        ReadAhead(list);
        _buffers.Upload(list);
        for (int i = 0; i < list.PassCount; i++) Draw(list, list.GetPass(i));
        Rlgl.DisableFramebuffer();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
    }

    /// <summary>Reads all of them at the same time, because a new scene or window needs several.</summary>
    public void ReadAhead(DrawList list)
    {
        foreach (var texture in FindMissing(list))
        {
            texture.ReadAhead();
            // If it is not drawn after all, its pixels must be freed.
            _textures.Add(texture);
        }
    }

    public bool Load(DrawList list)
    {
        var missing = FindMissing(list);
        if (missing.Count == 0)
        {
            if (_pool != null) SystemMemory.ClosePool();
            _pool = null;
            return true;
        }
        if (missing.Any(texture => !_textures.Contains(texture)))
        {
            ReadAhead(list);
            _pool = SystemMemory.PreparePool(missing.Select(GetDeviceSize));
        }
        if (_pool is { IsCompleted: false }) return false;
        double end = Raylib.GetTime() + LoadingTime;
        foreach (var texture in missing)
            if (!texture.IsReading && Raylib.GetTime() < end) Load(texture);
        // The first drawing of new textures takes time, too, so it has a frame of its own.
        return false;
    }

    public void FreeUnseen(double seconds, bool comeBack)
    {
        double now = Engine.Current.Clock.SinceLaunch;
        foreach (var texture in _textures)
        {
            double seen = (texture.DeviceData as GpuTexture)?.LastSeen ?? double.NegativeInfinity;
            if (seen >= now - seconds) continue;
            texture.Unload();
            if (comeBack && seen >= now - LongTime) _freed.Add(texture);
        }
        if (_textures.RemoveWhere(static texture => texture.DeviceData == null) == 0) return;
        FlushPictures();
        SystemMemory.GiveBack();
    }

    public bool FetchFreed()
    {
        if (_freed is not [.., var last]) return false;
        _freed.RemoveAt(_freed.Count - 1);
        Load(last);
        return true;
    }

    public byte[] Read(RenderTexture picture) => GetTarget(picture).Read();

    /// <summary>Saves the game's picture in the window as a PNG file.</summary>
    public unsafe void Save(string file)
    {
        var (x, y, width, height) = _picture;
        int windowWidth = Raylib.GetRenderWidth(), windowHeight = Raylib.GetRenderHeight();
        var image = new Raylib_cs.Image
        {
            Data = Rlgl.ReadScreenPixels(windowWidth, windowHeight),
            Width = windowWidth, Height = windowHeight, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Raylib.ImageCrop(ref image, new Rectangle(x, y, width, height));
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        if (!Raylib.ExportImage(image, file)) Log.Error($"The picture could not be saved as {file}");
        Raylib.UnloadImage(image);
    }

    static HashSet<Texture> FindMissing(DrawList list)
    {
        var missing = new HashSet<Texture>();
        for (int i = 0; i < list.BatchCount; i++)
            foreach (var texture in list.GetBatch(i).Textures)
                if (texture is { DeviceData: null } and not RenderTexture) missing.Add(texture);
        return missing;
    }

    /// <summary>Bytes that a software driver needs for a texture. It rounds up the length of each row.</summary>
    static int GetDeviceSize(Texture texture) =>
        SmallerLevels.SizeOfAll(texture.Width + 64, texture.Height + 64, texture.BytesPerPixel);

    uint GetId(Texture texture) => texture is RenderTexture picture ? GetTarget(picture).TextureId : Load(texture).Id;

    /// <summary>Returns the device's copy, which is uploaded on first use.</summary>
    GpuTexture Load(Texture texture)
    {
        if (texture.DeviceData is not GpuTexture loaded)
        {
            texture.DeviceData = loaded = new GpuTexture(texture);
            _textures.Add(texture);
        }
        loaded.LastSeen = Engine.Current.Clock.SinceLaunch;
        return loaded;
    }

    GpuTarget GetTarget(RenderTexture picture) => GpuTarget.Of(picture, _picture.Width, _picture.Height);

    /// <summary>
    /// Makes software drivers free old textures. They keep several pictures in progress, and each of these keeps its textures until a new picture
    /// replaces it, which may never happen. This replaces them all with small pictures, after drawing the last frame again to keep the driver busy.
    /// </summary>
    void FlushPictures()
    {
        const int Places = 64, Size = 512;
        if (_last != null) Draw(_last);
        RenderTexture[] pictures = [new("", Size, Size), new("", Size, Size)];
        for (int i = 0; i < Places; i++)
        {
            GetTarget(pictures[i % pictures.Length]).Begin();
            Clear(Color.Black);
        }
        Rlgl.DisableFramebuffer();
        foreach (var picture in pictures) picture.Unload();
    }

    void Draw(DrawList list, Pass pass)
    {
        var half = pass.View.Size / 2;
        var scale = Vector2.One / half;
        if (pass.Target is { } picture)
        {
            var target = GetTarget(picture);
            target.Begin();
            Rlgl.Viewport(0, 0, target.Width, target.Height);
            if (pass.Clear is { } ground) Clear(ground);
            // The device counts rows from below, our textures from the top.
            scale.Y = -scale.Y;
        }
        else
        {
            Rlgl.DisableFramebuffer();
            var (x, y, width, height) = _picture;
            Rlgl.Viewport(x, y, width, height);
            if (pass.Clear is { } ground) ClearWindow(ground);
        }
        var offset = -pass.View.Center * scale;
        DrawBatches(list, pass, new Vector4(scale, offset.X, offset.Y));
    }

    void DrawBatches(DrawList list, Pass pass, Vector4 view)
    {
        ShaderProgram? current = null;
        Array.Clear(_bound);
        var currentBlend = (Blend)(-1);
        for (int i = 0; i < pass.BatchCount; i++)
        {
            var batch = list.GetBatch(pass.FirstBatch + i);
            if (batch.IsHidden)
            {
                foreach (var texture in batch.Textures)
                    if (texture is not (null or RenderTexture)) Load(texture);
                continue;
            }
            var blend = batch.Material?.Blend ?? Blend.Normal;
            if (blend != currentBlend)
            {
                // The drawing library resets its own shader and buffers here, and ours with them.
                SetBlend(currentBlend = blend);
                _buffers.Use();
                current = null;
            }
            var shader = batch.Material is { } material ? GetShader(material.Shader) : GetCommonShader(batch);
            if (shader != current) (current = shader).Begin(view);
            if (batch.Material != null) shader.Apply(batch.Material, _getId);
            Bind(batch.Textures);
            _buffers.Draw(batch);
            DrawCalls++;
        }
    }

    /// <summary>
    /// Unused slots get a picture of the batch, because drivers compile a shader again for every new combination of letters and pictures, even if it does
    /// not look at them.
    /// </summary>
    void Bind(ReadOnlySpan<Texture?> textures)
    {
        var picture = textures[0]!.IsDistanceField ? textures[^1]! : textures[0]!;
        for (int i = 0; i < (textures.Length == 1 ? 1 : Batch.MaxTextures); i++)
        {
            uint id = GetId(i < textures.Length ? textures[i]! : picture);
            if (_bound[i] == id) continue;
            Rlgl.ActiveTextureSlot(i);
            Rlgl.EnableTexture(_bound[i] = id);
        }
    }

    /// <summary>
    /// Returns a variant of the common shader without the features that this batch does not need, because every texture and mask costs time.
    /// </summary>
    ShaderProgram GetCommonShader(Batch batch)
    {
        var needs = (batch.IsPlain, batch.IsMasked, Textures: batch.Textures.Length == 1 ? 1 : Batch.MaxTextures);
        if (_commonShaders.TryGetValue(needs, out var shader)) return shader;
        var traits = new List<string> { $"TEXTURES {needs.Textures}" };
        if (needs.IsPlain) traits.Add("PLAIN");
        if (!needs.IsMasked) traits.Add("UNMASKED");
        return _commonShaders[needs] = new ShaderProgram(Material.Common, traits);
    }

    ShaderProgram GetShader(string name)
    {
        if (_shaders.TryGetValue(name, out var shader)) return shader;
        try
        {
            shader = new ShaderProgram(name);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "The common shader draws instead");
            shader = new ShaderProgram(Material.Common);
        }
        return _shaders[name] = shader;
    }

    static void SetBlend(Blend blend)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactors(blend == Blend.Erase ? Rlgl.ZERO : Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.Custom);
    }

    void ClearWindow(Color ground)
    {
        Clear(Color.Black);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(_picture.X, _picture.Y, _picture.Width, _picture.Height);
        Clear(ground);
        Rlgl.DisableScissorTest();
    }

    static void Clear(Color color)
    {
        uint packed = (color * color.A).WithAlpha(color.A).Pack();
        Rlgl.ClearColor((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
        Rlgl.ClearScreenBuffers();
    }
}
