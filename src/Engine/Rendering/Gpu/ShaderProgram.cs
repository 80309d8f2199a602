/*
 * Compiles and links two shader sources, then hands numbers and textures to the finished program.
 * The constructor ends with FindInputs, which lists the uniforms beginning with "_" in _values;
 * Bind walks that list for a material, while callers set other uniforms by name through Set. Use
 * must come before Set and Bind, since OpenGL writes these uniforms to the program in use. What
 * was bound last is remembered with its version, so that unchanged numbers aren't sent again.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// A compiled pair of shaders. A uniform that the program doesn't have is passed over.
/// Uniforms whose names begin with "_" are filled from materials; the others by whoever draws.
/// </summary>
public sealed class ShaderProgram : IDisposable
{
    /// <summary>
    /// GLSL wants the version line before all else, so it precedes the defines.
    /// </summary>
    private const string Version = "#version 330 core\n";

    /// <summary>The uniform block "Frame" reads from here.</summary>
    internal const uint FrameBinding = 0;

    private readonly GL _gl;
    private readonly uint _id;
    /// <summary>
    /// Keeps the -1 of an absent uniform too, so the driver is asked once per name; OpenGL ignores
    /// numbers sent to -1.
    /// </summary>
    private readonly Dictionary<string, int> _locations = [];
    private readonly List<ShaderValue> _values = [];

    /// <summary>
    /// Uniform numbers stay in a program while others are in use, so each program remembers its own
    /// last material and overrides.
    /// </summary>
    private PropertyBlock? _boundMaterial;
    private PropertyBlock? _boundOverrides;
    private int _boundMaterialVersion;
    private int _boundOverridesVersion;

    /// <param name="name">What messages call it.</param>
    /// <param name="defines">Lines such as "#define SHADOWS" that come before both sources.</param>
    public ShaderProgram(GraphicsDevice device, string name, string vertexSource, string fragmentSource, string defines = "")
    {
        _gl = device.Gl;
        // Set before compiling, because Failure puts it into its message.
        Name = name;
        uint vertex = Compile(ShaderType.VertexShader, Version + defines + vertexSource);
        uint fragment = Compile(ShaderType.FragmentShader, Version + defines + fragmentSource);
        _id = _gl.CreateProgram();
        _gl.AttachShader(_id, vertex);
        _gl.AttachShader(_id, fragment);
        _gl.LinkProgram(_id);
        // ShaderLibrary catches this for a shader of its folder and compiles its fallback instead.
        if (_gl.GetProgram(_id, ProgramPropertyARB.LinkStatus) == 0) throw Failure(_gl.GetProgramInfoLog(_id));
        // The driver keeps attached shaders until the program itself is deleted, so these handles
        // can go now.
        _gl.DeleteShader(vertex);
        _gl.DeleteShader(fragment);
        FindInputs();
    }

    public string Name { get; }

    public void Use() => _gl.UseProgram(_id);

    public void Set(string uniform, int value) => _gl.Uniform1(Locate(uniform), value);

    public void Set(string uniform, float value) => _gl.Uniform1(Locate(uniform), value);

    public void Set(string uniform, Vector2 value) => _gl.Uniform2(Locate(uniform), value.X, value.Y);

    public void Set(string uniform, Vector3 value) => _gl.Uniform3(Locate(uniform), value.X, value.Y, value.Z);

    public void Set(string uniform, Vector4 value) => _gl.Uniform4(Locate(uniform), value.X, value.Y, value.Z, value.W);

    /// <summary>Hands over a matrix for row vectors as the shader's matrix for column vectors: the same numbers in memory.</summary>
    public unsafe void Set(string uniform, in Matrix4x4 value)
    {
        fixed (Matrix4x4* first = &value) _gl.UniformMatrix4(Locate(uniform), 1, false, (float*)first);
    }

    public unsafe void Set(string uniform, ReadOnlySpan<Matrix4x4> values)
    {
        fixed (Matrix4x4* first = values) _gl.UniformMatrix4(Locate(uniform), (uint)values.Length, false, (float*)first);
    }

    public unsafe void Set(string uniform, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) _gl.Uniform4(Locate(uniform), (uint)values.Length, (float*)first);
    }

    public void Dispose() => _gl.DeleteProgram(_id);

    /// <summary>Fills all that it reads from a material, and from what a single drawable overrides. The program must be in use.</summary>
    internal void Bind(PropertyBlock material, PropertyBlock? overrides, TextureStore textures)
    {
        // The versions catch a block whose content changed though it is the same object.
        bool isBound = material == _boundMaterial && material.Version == _boundMaterialVersion
            && overrides == _boundOverrides && (overrides is null || overrides.Version == _boundOverridesVersion);
        foreach (ref readonly ShaderValue value in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_values))
        {
            // Textures are bound each time, because their units belong to the whole context and
            // other programs may have changed them since.
            if (value.Parts == 0) textures.Bind(FindTexture(value.Name, material, overrides), value.Unit);
            else if (!isBound) Send(value, FindValue(value, material, overrides));
        }

        _boundMaterial = material;
        _boundMaterialVersion = material.Version;
        _boundOverrides = overrides;
        _boundOverridesVersion = overrides?.Version ?? 0;
    }

    private static Texture? FindTexture(string name, PropertyBlock material, PropertyBlock? overrides)
    {
        // A drawable's own texture wins over the material's; null goes on to TextureStore.Bind
        // when neither has one.
        if (overrides is not null && overrides.TryGetTexture(name, out Texture? own)) return own;
        return material.TryGetTexture(name, out Texture? texture) ? texture : null;
    }

    private static Vector4 FindValue(in ShaderValue value, PropertyBlock material, PropertyBlock? overrides)
    {
        if (overrides is not null && overrides.TryGetForShader(value.Name, out Vector4 own)) return own;
        // Without the preset, the program would keep the number of the material bound before.
        return material.TryGetForShader(value.Name, out Vector4 found) ? found : value.Preset;
    }

    private void Send(in ShaderValue value, Vector4 numbers)
    {
        switch (value.Parts)
        {
            case 1: _gl.Uniform1(value.Location, numbers.X); break;
            case 2: _gl.Uniform2(value.Location, numbers.X, numbers.Y); break;
            case 3: _gl.Uniform3(value.Location, numbers.X, numbers.Y, numbers.Z); break;
            default: _gl.Uniform4(value.Location, numbers.X, numbers.Y, numbers.Z, numbers.W); break;
        }
    }

    private void FindInputs()
    {
        uint frame = _gl.GetUniformBlockIndex(_id, "Frame");
        // The largest uint is OpenGL's answer for a program without such a block.
        if (frame != uint.MaxValue) _gl.UniformBlockBinding(_id, frame, FrameBinding);

        // Needed for the Uniform1 calls below, and leaves this program in use.
        _gl.UseProgram(_id);
        _gl.Uniform1(_gl.GetUniformLocation(_id, "shadowPictures"), ShadowPictures.Unit);
        int count = _gl.GetProgram(_id, ProgramPropertyARB.ActiveUniforms);
        // Samplers get units in the order found: three of them take 0, 1 and 2, for as long as the
        // program lives.
        int unit = 0;
        Span<float> preset = stackalloc float[4];
        for (uint i = 0; i < count; i++)
        {
            string name = _gl.GetActiveUniform(_id, i, out _, out UniformType type);
            if (!name.StartsWith('_')) continue;

            int location = _gl.GetUniformLocation(_id, name);
            if (type == UniformType.Sampler2D)
            {
                _gl.Uniform1(location, unit);
                _values.Add(new ShaderValue(name, location, 0, unit++, default));
            }
            else
            {
                int parts = type switch { UniformType.Float => 1, UniformType.FloatVec2 => 2, UniformType.FloatVec3 => 3, _ => 4 };
                // Reads the number that the shader's text gives, or zero, before any material
                // overwrites it. A float fills only the first place and leaves older numbers in
                // the rest, which Send doesn't pass on.
                _gl.GetUniform(_id, location, preset);
                _values.Add(new ShaderValue(name, location, parts, 0, new Vector4(preset[0], preset[1], preset[2], preset[3])));
            }
        }
    }

    private int Locate(string uniform)
    {
        if (_locations.TryGetValue(uniform, out int known)) return known;
        int location = _gl.GetUniformLocation(_id, uniform);
        _locations[uniform] = location;
        return location;
    }

    private uint Compile(ShaderType type, string source)
    {
        uint shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, source);
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw Failure(_gl.GetShaderInfoLog(shader));
        return shader;
    }

    /// <summary>
    /// Only builds the exception; the callers throw it.
    /// </summary>
    private InvalidOperationException Failure(string reason) => new($"Shader {Name}: {reason}");
}
