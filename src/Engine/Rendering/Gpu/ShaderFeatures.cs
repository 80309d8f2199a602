namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>What a shader is compiled for. Each one is a word that its text can ask for with #ifdef.</summary>
[Flags]
public enum ShaderFeatures
{
    None = 0,

    /// <summary>SKINNED: bones move the corners.</summary>
    Skinned = 1,

    /// <summary>CUTOUT: see-through where the picture is.</summary>
    Cutout = 2,

    /// <summary>PIXEL_LIGHT: light for each pixel, not only for each corner.</summary>
    PixelLight = 4,

    /// <summary>SHADOWS: looks for the sun's shadows.</summary>
    Shadows = 8,

    /// <summary>SOFT_SHADOWS: with a soft edge.</summary>
    SoftShadows = 16,

    /// <summary>DEPTH_ONLY: draws into a shadow picture.</summary>
    DepthOnly = 32,

    /// <summary>ADDITIVE: adds its light to what lies behind.</summary>
    Additive = 64,

    /// <summary>TRANSPARENT: mixes with what lies behind. Without this and ADDITIVE a surface is opaque.</summary>
    Transparent = 128,
}
