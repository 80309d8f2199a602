using System.Numerics;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>Hands the eye, the air and the lights of a camera's picture to all shaders at once.</summary>
internal sealed unsafe class FrameWriter : IDisposable
{
    private readonly GL _gl;
    private readonly uint _buffer;
    private readonly LampChoice _lamps = new();
    private FrameBlock _block;

    public FrameWriter(GraphicsDevice device)
    {
        _gl = device.Gl;
        _buffer = _gl.GenBuffer();
        _gl.BindBuffer(BufferTargetARB.UniformBuffer, _buffer);
        _gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(FrameBlock), null, BufferUsageARB.StreamDraw);
    }

    /// <summary>Takes over what holds for the whole picture.</summary>
    public void Describe(Picture picture, Camera camera, double time)
    {
        Vector3 eye = camera.Transform.Position;
        _block.Eye = new Vector4(eye, (float)time);
        DescribeSun(picture.Sun);
        DescribeAir(picture.Atmosphere);
        _lamps.Write(picture.Lamps, eye + camera.Transform.Forward * LampChoice.FocusDistance, ref _block);
    }

    /// <summary>Takes over the places of the shadow pictures, and how large their pixels are in the world.</summary>
    public void DescribeShadows(ShadowPictures shadows)
    {
        (ShadowView near, ShadowView far) = (shadows.Views[0], shadows.Views[1]);
        _block.ToNearShadow = near.ToPicture;
        _block.ToFarShadow = far.ToPicture;
        _block.ShadowShape = new Vector4(near.PixelSize, far.PixelSize, shadows.Count, 1f / shadows.Size);
    }

    /// <summary>Sends all of it with the way from the world to what is drawn now.</summary>
    public void Send(in Matrix4x4 toScreen)
    {
        _block.ToScreen = toScreen;
        _gl.BindBufferBase(BufferTargetARB.UniformBuffer, ShaderProgram.FrameBinding, _buffer);
        fixed (FrameBlock* block = &_block)
            _gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(FrameBlock), block, BufferUsageARB.StreamDraw);
    }

    public void Dispose() => _gl.DeleteBuffer(_buffer);

    private void DescribeSun(Sun? sun)
    {
        Vector3 way = sun is null ? Vector3.UnitY : -sun.Transform.Forward;
        _block.SunWay = new Vector4(way, sun?.ShadowStrength ?? 0f);
        _block.SunLight = sun is null ? Vector4.Zero : sun.Colour.ToLinear() * sun.Intensity;
    }

    private void DescribeAir(Atmosphere air)
    {
        _block.SkyLight = air.SkyLight.ToLinear();
        _block.EquatorLight = air.EquatorLight.ToLinear();
        _block.GroundLight = air.GroundLight.ToLinear();
        _block.Zenith = air.Sky.GetColour("_Zenith").ToLinear();
        _block.Middle = air.Sky.GetColour("_Middle").ToLinear();
        _block.Horizon = air.Sky.GetColour("_Horizon").ToLinear();
        _block.Glow = air.Sky.GetColour("_Glow").ToLinear() with { W = air.Sky.GetFloat("_GlowStrength") };
        _block.Fog = air.FogColour.ToLinear() with { W = air.FogCurve == FogCurve.Linear ? 1f : 0f };

        // Thick fog hides the sky and all hill tops, too.
        float thick = Math.Clamp((180f - air.FogEnd) / 80f, 0f, 1f);
        _block.SunLight.W = thick;
        (float thinning, float least) = air.FogHeight > 0f ? ((1f - thick) / air.FogHeight, 0.25f) : (0f, 1f);
        _block.FogShape = new Vector4(air.FogStart, air.FogDensity / MathF.Max(0.001f, air.FogEnd - air.FogStart), thinning, least);
    }
}
