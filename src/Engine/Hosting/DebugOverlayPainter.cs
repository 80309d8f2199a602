/*
 * Draws ImGui's output with OpenGL, using one shader, one pair of buffers and one texture for the
 * letters. The constructor needs a current ImGui context and must run before the first NewFrame,
 * because CreateLetters builds the font atlas. The public Draw sets the state for blending and
 * clipping, then has the private Draw upload each list and issue its commands. It binds no
 * framebuffer, so the triangles land in the one that is bound already.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using ImGuiNET;
using Korvalo.Engine.Rendering.Gpu;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Hosting;

/// <summary>Draws the triangles of the developers' overlay over the finished picture.</summary>
internal sealed unsafe class DebugOverlayPainter : IDisposable
{
    /// <summary>
    /// Turns pixels counted from the top left into clip space, with y flipped. At a size of 1280 by
    /// 720, the point 640, 180 becomes 0, 0.5.
    /// </summary>
    private const string VertexSource = """
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 corner;
        layout(location = 2) in vec4 colour;
        uniform vec2 size;
        out vec2 place;
        out vec4 tint;
        void main()
        {
            place = corner;
            tint = colour;
            gl_Position = vec4(position.x / size.x * 2.0 - 1.0, 1.0 - position.y / size.y * 2.0, 0.0, 1.0);
        }
        """;

    private const string FragmentSource = """
        uniform sampler2D letters;
        in vec2 place;
        in vec4 tint;
        out vec4 result;
        void main() { result = tint * texture(letters, place); }
        """;

    private readonly GL _gl;
    private readonly ShaderProgram _program;
    private readonly uint _layout;
    private readonly uint _vertices;
    private readonly uint _indices;
    private readonly uint _letters;

    public DebugOverlayPainter(GraphicsDevice device, float scale)
    {
        _gl = device.Gl;
        _program = new ShaderProgram(device, "overlay", VertexSource, FragmentSource);
        _layout = _gl.GenVertexArray();
        _vertices = _gl.GenBuffer();
        _indices = _gl.GenBuffer();
        _gl.BindVertexArray(_layout);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        // The vertex array remembers this binding, so binding the layout brings the indices back.
        // It does not remember the array buffer, which the private Draw therefore binds itself.
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        uint stride = (uint)Unsafe.SizeOf<ImDrawVert>();
        for (uint i = 0; i < 3; i++) _gl.EnableVertexAttribArray(i);
        // The offsets follow ImDrawVert: two floats of position, two of texture place, then four
        // colour bytes, which normalising maps from 0–255 to 0–1.
        _gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, stride, (void*)0);
        _gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, stride, (void*)8);
        _gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)16);
        _gl.BindVertexArray(0);
        _letters = CreateLetters(scale);
    }

    public void Draw(ImDrawDataPtr data)
    {
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        _gl.Enable(EnableCap.ScissorTest);
        _gl.ActiveTexture(TextureUnit.Texture0);
        _gl.BindTexture(TextureTarget.Texture2D, _letters);
        _program.Use();
        _program.Set("size", data.DisplaySize);
        _gl.BindVertexArray(_layout);
        for (int i = 0; i < data.CmdListsCount; i++) Draw(data.CmdListsRange[i], data.DisplaySize.Y);

        _gl.BindVertexArray(0);
        _gl.Disable(EnableCap.ScissorTest);
        _gl.Disable(EnableCap.Blend);
    }

    public void Dispose()
    {
        _program.Dispose();
        _gl.DeleteVertexArray(_layout);
        _gl.DeleteBuffer(_vertices);
        _gl.DeleteBuffer(_indices);
        _gl.DeleteTexture(_letters);
    }

    private void Draw(ImDrawListPtr list, float height)
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        nuint vertexBytes = (nuint)(list.VtxBuffer.Size * Unsafe.SizeOf<ImDrawVert>());
        nuint indexBytes = (nuint)(list.IdxBuffer.Size * sizeof(ushort));
        _gl.BufferData(BufferTargetARB.ArrayBuffer, vertexBytes, (void*)list.VtxBuffer.Data, BufferUsageARB.StreamDraw);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, indexBytes, (void*)list.IdxBuffer.Data, BufferUsageARB.StreamDraw);
        for (int i = 0; i < list.CmdBuffer.Size; i++)
        {
            ImDrawCmdPtr command = list.CmdBuffer[i];
            Vector4 clip = command.ClipRect;
            // An empty or inverted rectangle shows nothing, and a negative size could not be given
            // as the unsigned one below.
            if (clip.Z <= clip.X || clip.W <= clip.Y) continue;
            // OpenGL counts from the bottom: at height 720, a clip from 100, 50 to 300, 150 starts
            // at 100, 570 and measures 200 by 100.
            _gl.Scissor((int)clip.X, (int)(height - clip.W), (uint)(clip.Z - clip.X), (uint)(clip.W - clip.Y));
            // Not an address but a byte offset into the bound index buffer: index 30 lies at byte
            // 60.
            void* start = (void*)(command.IdxOffset * sizeof(ushort));
            // Added to each index, so that 16-bit indices can reach beyond 65,536 vertices in a
            // list. ImGui relies on this only because CreateLetters sets RendererHasVtxOffset.
            int vertex = (int)command.VtxOffset;
            _gl.DrawElementsBaseVertex(PrimitiveType.Triangles, command.ElemCount, DrawElementsType.UnsignedShort, start, vertex);
        }
    }

    private uint CreateLetters(float scale)
    {
        ImGuiIOPtr io = ImGui.GetIO();
        // Without a file name ImGui saves no window positions, so they last as long as the
        // context.
        io.NativePtr->IniFilename = null;
        io.BackendFlags |= ImGuiBackendFlags.RendererHasVtxOffset;
        ImFontConfig* font = ImGuiNative.ImFontConfig_ImFontConfig();
        font->SizePixels = MathF.Round(13f * scale);
        io.Fonts.AddFontDefault(font);
        // AddFontDefault has copied the settings, so they can go before the atlas is built.
        ImGuiNative.ImFontConfig_destroy(font);
        // Builds the atlas if need be. The pixels belong to it and stay valid until ClearTexData,
        // so the upload must come between.
        io.Fonts.GetTexDataAsRGBA32(out byte* pixels, out int width, out int height);

        uint texture = _gl.GenTexture();
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        // The default filter expects mipmaps; with level 0 alone the texture would be incomplete
        // and the letters would not show.
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        io.Fonts.ClearTexData();
        return texture;
    }
}
