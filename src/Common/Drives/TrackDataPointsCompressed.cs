namespace Korvalo.Common.Drives;

/// <summary>
/// All moments of a drive, each list with "_" between its entries. Numbers are whole, the first as it is and the others as differences to
/// the one before. Packed drives hold the fields by their names, in this order.
/// </summary>
public sealed class TrackDataPointsCompressed
{
    /// <summary>In thousandths of a second.</summary>
    public string? T;

    /// <summary>Height in centimetres.</summary>
    public string? Y;

    /// <summary>Progress in ten-thousandths of the route.</summary>
    public string? Z;

    /// <summary>The nose's angle in tenths of a degree.</summary>
    public string? A;

    /// <summary>A letter for the controls.</summary>
    public string? I;
}
