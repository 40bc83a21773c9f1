/*
 * Builds one OpenGL program from embedded GLSL text and sets its inputs while batches are drawn.
 * The constructor joins the traits, the shared code and the shader's own part, compiles them, and
 * searches the own part for the material properties it declares. Their places are kept, so that
 * Apply can copy a material's values without looking up names again. Begin has to come before
 * Apply, because uniforms go to whichever program is enabled.
 */
using System.Numerics;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using engine.draw;
using Raylib_cs;
using Material = engine.draw.Material;

namespace desktop.graphics;

/// <summary>A shader from the folder <c>shaders</c>, combined with the code that all of them share.</summary>
sealed unsafe partial class ShaderProgram
{
    /// <summary>Other programs that open the game's window, such as the gallery, can have additional shaders.</summary>
    static readonly Assembly[] Sources = [typeof(ShaderProgram).Assembly, Assembly.GetEntryAssembly()!];

    readonly uint _id;
    readonly int _view;
    readonly (string Property, int Place)[] _values, _textures;

    /// <param name="traits">Assumptions that make the fragment shader faster.</param>
    public ShaderProgram(string name, params IEnumerable<string> traits)
    {
        // GLSL wants the version first, so the traits follow it: "PLAIN" becomes the line "#define
        // PLAIN" ahead of all shared code.
        string head = "#version 330\n" + string.Concat(traits.Select(static trait => $"#define {trait}\n"));
        string own = Read(name);
        fixed (byte* vertexCode = Terminated(head + Read("vertex")), fragmentCode = Terminated(head + Read("fragment") + own))
            _id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        // The library hands back its default program on failure. Graphics.GetShader catches this
        // exception and uses the common shader.
        if (_id == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException($"The graphics driver rejects the shader '{name}'");

        _view = GetPlace("view");
        _values = FindProperties(own, "vec4");
        _textures = FindProperties(own, "sampler2D");
        Rlgl.EnableShader(_id);
        for (int i = 0; i < Batch.MaxTextures; i++) SetInt(GetPlace($"texture{i}"), i);
        // Material textures take the slots after the batch's own, in the order that Apply repeats.
        // The last one must stay below GpuTexture.LoadingSlot.
        for (int i = 0; i < _textures.Length; i++) SetInt(_textures[i].Place, Batch.MaxTextures + i);
    }

    /// <param name="view">Scale and offset from the world to the picture.</param>
    public void Begin(Vector4 view)
    {
        Rlgl.EnableShader(_id);
        Rlgl.SetUniform(_view, &view, (int)ShaderUniformDataType.Vec4, 1);
    }

    public void Apply(Material material, Func<Texture, uint> getId)
    {
        foreach (var (property, place) in _values)
        {
            var value = material.GetVector(property);
            Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec4, 1);
        }
        for (int i = 0; i < _textures.Length; i++)
        {
            // Getting the id may upload the texture, which activates the loading slot, so the slot
            // is chosen only afterwards.
            uint texture = getId(material.GetTexture(_textures[i].Property) ?? Texture.White);
            Rlgl.ActiveTextureSlot(Batch.MaxTextures + i);
            Rlgl.EnableTexture(texture);
        }
    }

    (string, int)[] FindProperties(string code, string type) =>
        Property().Matches(code).Where(found => found.Groups["type"].Value == type)
            .Select(found => (found.Groups["name"].Value, GetPlace(found.Groups["name"].Value))).ToArray();

    static void SetInt(int place, int value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Int, 1);

    /// <summary>
    /// Gives -1 for a uniform that the compiled program does not use; OpenGL ignores values set
    /// there.
    /// </summary>
    int GetPlace(string name)
    {
        fixed (byte* text = Terminated(name)) return Rlgl.GetLocationUniform(_id, (sbyte*)text);
    }

    static byte[] Terminated(string text) => Encoding.UTF8.GetBytes(text + '\0');

    static string Read(string name)
    {
        using var stream = Sources.Select(source => source.GetManifestResourceStream($"shaders/{name}.glsl")).FirstOrDefault(static found => found != null)
            ?? throw new FileNotFoundException($"There is no shader '{name}'");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    /// <summary>
    /// Only names with a leading underscore count as material properties: "uniform vec4 _tint;" is
    /// found, "uniform vec4 view;" is not.
    /// </summary>
    [GeneratedRegex(@"uniform (?<type>\w+) (?<name>_\w+);")]
    private static partial Regex Property();
}
