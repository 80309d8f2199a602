using System.Numerics;

namespace Korvalo.Game.Terrain.Baked;

/// <summary>All that baked land is built from. It must be sound: nothing here is checked again.</summary>
/// <param name="Heights">Row by row along z, from 0 to 1; at least two rows of at least two.</param>
/// <param name="Weights">How much of each picture there is, column by column along x; none for the first one everywhere.</param>
/// <param name="Size">Metres across, up and along.</param>
/// <param name="ToWorld">Where the land stands; its scale doesn't count.</param>
public sealed record BakedPlan(Serializable2dArray[] Heights, Serializable3dArray[]? Weights, Vector3 Size, Matrix4x4 ToWorld)
{
    public float UvScale { get; init; } = 1f;

    public bool FlipUV { get; init; }

    /// <summary>In metres: about how long the side of a piece is.</summary>
    public float PieceSize { get; init; } = 60f;

    public int Rows => Heights.Length;

    public int Columns => Heights[0].Array.Length;

    /// <summary>How much of a picture lies at a place, both from 0 to 1. What the map lacks is 0.</summary>
    public float GetTextureWeight(float x, float z, int layer)
    {
        if (Weights is not { Length: > 0 } columns || columns[(int)((columns.Length - 1) * x)].Array is not { Length: > 0 } places) return 0f;
        float[] weights = places[(int)((places.Length - 1) * z)].Array;
        return layer < weights.Length ? weights[layer] : 0f;
    }
}
