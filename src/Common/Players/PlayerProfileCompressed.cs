namespace Korvalo.Common.Players;

/// <summary>A <see cref="PlayerProfileSimple"/> as drives and messages hold it, by the names of its fields and in this order.</summary>
public sealed class PlayerProfileCompressed
{
    /// <summary>The name.</summary>
    public string? N;

    /// <summary>The flag.</summary>
    public string? F;

    /// <summary>Is male.</summary>
    public bool M;

    /// <summary>The items.</summary>
    public int[]? I;

    public PlayerProfileSimple GetDecompressed() => new() { Name = N, Flag = F, IsMale = M, Items = I };
}
