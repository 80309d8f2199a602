namespace Korvalo.Game.Terrain;

/// <summary>One side of a sculpted body, and how it bulges.</summary>
public sealed class WebFace
{
    /// <summary>Bulges and is divided finely; otherwise it is flat between its corners.</summary>
    public bool Enabled;

    /// <summary>How many numbers it has across and along, from 3 to 8. Those at its border are always 0.</summary>
    public int Accuracy = 3;

    /// <summary>Metres that it is pulled outwards, row by row.</summary>
    public float[]? Offsets;
}
