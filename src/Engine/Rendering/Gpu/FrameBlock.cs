/*
 * Mirrors in memory the numbers that FrameWriter fills in and sends to the uniform buffer byte for
 * byte, so the order and size of the fields must match the shaders' block.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>The uniform block "Frame" of parts/frame.glsl, number for number.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameBlock
{
    public const int MostLamps = 5;

    /// <summary>
    /// Stays first, because the fallback shader of ShaderLibrary declares a block with this matrix
    /// alone.
    /// </summary>
    public Matrix4x4 ToScreen;
    public Matrix4x4 ToNearShadow;
    public Matrix4x4 ToFarShadow;
    public Vector4 Eye;
    public Vector4 SunWay;
    public Vector4 SunLight;
    public Vector4 SkyLight;
    public Vector4 EquatorLight;
    public Vector4 GroundLight;
    public Vector4 Zenith;
    public Vector4 Middle;
    public Vector4 Horizon;
    public Vector4 Glow;
    public Vector4 Fog;
    public Vector4 FogShape;
    public Vector4 ShadowShape;
    public LampVectors LampPlaces;
    public LampVectors LampWays;
    public LampVectors LampLights;
    public Vector4 LampCount;

    [InlineArray(MostLamps)]
    public struct LampVectors
    {
        private Vector4 _first;
    }
}
