using System.Numerics;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>A compiled pair of shaders. A uniform that the program doesn't have is passed over.</summary>
public sealed class ShaderProgram : IDisposable
{
    private const string Version = "#version 330 core\n";

    private readonly GL _gl;
    private readonly uint _id;
    private readonly Dictionary<string, int> _locations = [];

    /// <param name="name">What messages call it.</param>
    /// <param name="defines">Lines such as "#define SHADOWS 1" that come before both sources.</param>
    public ShaderProgram(GraphicsDevice device, string name, string vertexSource, string fragmentSource, string defines = "")
    {
        _gl = device.Gl;
        Name = name;
        uint vertex = Compile(ShaderType.VertexShader, Version + defines + vertexSource);
        uint fragment = Compile(ShaderType.FragmentShader, Version + defines + fragmentSource);
        _id = _gl.CreateProgram();
        _gl.AttachShader(_id, vertex);
        _gl.AttachShader(_id, fragment);
        _gl.LinkProgram(_id);
        if (_gl.GetProgram(_id, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException($"Shader {name}: {_gl.GetProgramInfoLog(_id)}");
        _gl.DeleteShader(vertex);
        _gl.DeleteShader(fragment);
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

    public void Dispose() => _gl.DeleteProgram(_id);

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
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException($"Shader {Name}, {type}: {_gl.GetShaderInfoLog(shader)}");
        return shader;
    }
}
