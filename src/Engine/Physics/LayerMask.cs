namespace Korvalo.Engine.Physics;

/// <summary>Sets of the 32 object layers, one bit for each.</summary>
public static class LayerMask
{
    public const int All = ~0;

    /// <summary>Objects on this layer are not seen by rays that name no layers.</summary>
    public const int HiddenFromRays = 2;

    /// <summary>What rays see when they name no layers.</summary>
    public const int Default = ~(1 << HiddenFromRays);

    public static int Of(int layer) => 1 << layer;

    public static bool Contains(int mask, int layer) => (mask & (1 << layer)) != 0;
}
