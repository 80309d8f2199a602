using System.Text;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// Compiles the shaders of a folder by name, once for each set of features. A broken one is logged, and a plain colour takes its place.
/// </summary>
public sealed class ShaderLibrary(GraphicsDevice device, string folder) : IDisposable
{
    private const string Fallback = """
        #ifdef VERTEX
        layout(location = 0) in vec3 cornerPlace;
        layout(location = 11) in vec4 toWorldX;
        layout(location = 12) in vec4 toWorldY;
        layout(location = 13) in vec4 toWorldZ;
        layout(std140) uniform Frame { mat4 toScreen; };
        void main() {
          vec4 from = vec4(cornerPlace, 1.0);
          gl_Position = toScreen * vec4(dot(toWorldX, from), dot(toWorldY, from), dot(toWorldZ, from), 1.0);
        }
        #else
        out vec4 seen;
        void main() { seen = vec4(1.0, 0.0, 1.0, 1.0); }
        #endif
        """;

    private static readonly (ShaderFeatures Feature, string Word)[] Words =
    [
        (ShaderFeatures.Skinned, "SKINNED"),
        (ShaderFeatures.Cutout, "CUTOUT"),
        (ShaderFeatures.PixelLight, "PIXEL_LIGHT"),
        (ShaderFeatures.Shadows, "SHADOWS"),
        (ShaderFeatures.SoftShadows, "SOFT_SHADOWS"),
        (ShaderFeatures.DepthOnly, "DEPTH_ONLY"),
        (ShaderFeatures.Additive, "ADDITIVE"),
        (ShaderFeatures.Transparent, "TRANSPARENT"),
    ];

    private readonly ShaderSource _source = new(folder);
    private readonly Dictionary<(string Name, ShaderFeatures Features), ShaderProgram> _programs = [];

    /// <param name="name">A file in the folder, without ".glsl". Its text serves both stages, apart by #ifdef VERTEX and FRAGMENT.</param>
    public ShaderProgram Get(string name, ShaderFeatures features = ShaderFeatures.None)
    {
        if (_programs.TryGetValue((name, features), out ShaderProgram? known)) return known;
        return _programs[(name, features)] = Compile(name, features);
    }

    /// <summary>Lets the driver forget what it only needs for compiling. The next shader takes 2 milliseconds longer for it.</summary>
    public void Rest()
    {
        if (device.Gl.IsExtensionPresent("GL_ARB_ES2_compatibility")) device.Gl.ReleaseShaderCompiler();
    }

    public void Dispose()
    {
        foreach (ShaderProgram program in _programs.Values) program.Dispose();
        _programs.Clear();
    }

    private ShaderProgram Compile(string name, ShaderFeatures features)
    {
        try
        {
            string text = _source.Read(name) ?? throw new FileNotFoundException($"There is no shader {name}.glsl in {folder}.");
            return Compile(name, text, features);
        }
        catch (Exception exception) when (exception is InvalidOperationException or IOException)
        {
            Log.Exception(exception, name, "This shader can't be used; its surfaces are drawn in pink.");
            return Compile("fallback", Fallback, ShaderFeatures.None);
        }
    }

    private ShaderProgram Compile(string name, string text, ShaderFeatures features)
    {
        var defines = new StringBuilder();
        foreach ((ShaderFeatures feature, string word) in Words)
        {
            if ((features & feature) != 0) defines.Append("#define ").Append(word).Append('\n');
        }

        return new ShaderProgram(device, name, "#define VERTEX\n" + text, "#define FRAGMENT\n" + text, defines.ToString());
    }
}
