namespace Korvalo.Common.Drives;

/// <summary>
/// The corrections of a drive, with "_" between the whole numbers. Packed drives hold the fields by their names, in this order.
/// </summary>
public sealed class ErrorCorrectionCompressed
{
    /// <summary>Progress in hundred-thousandths of the route.</summary>
    public string? Z;

    /// <summary>Height in millimetres.</summary>
    public string? Y;
}
