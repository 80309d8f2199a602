using Korvalo.Common.Players;

namespace Korvalo.Common.Drives;

/// <summary>
/// A drive as it is kept and sent, by the names of its fields and in this order. Its texts are packed. What comes from other players may be
/// damaged or made to harm, so reading trusts nothing.
/// </summary>
public sealed partial record TrackDataCompressed
{
    /// <summary>The time in thousandths of a second.</summary>
    public int T;

    /// <summary>The moments of deaths and respawns in ten-thousandths of a second; empty without any.</summary>
    public string? K;

    /// <summary>The samples: <see cref="TrackDataPointsCompressed"/>.</summary>
    public string? D;

    /// <summary>The rider: <see cref="PlayerProfileCompressed"/>.</summary>
    public string? P;

    /// <summary>The bike.</summary>
    public int B;

    /// <summary>The bike's skin.</summary>
    public int S;

    /// <summary>The level.</summary>
    public int L;

    /// <summary>The trophies.</summary>
    public int Tr;

    /// <summary>The corrections, if there are any: <see cref="ErrorCorrectionCompressed"/>.</summary>
    public string? E;
}
