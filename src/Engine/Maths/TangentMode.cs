namespace Korvalo.Engine.Maths;

/// <summary>Who sets the handles of a spline's knot.</summary>
public enum TangentMode
{
    /// <summary>The handles are those that the knot was given.</summary>
    Free = 0,

    /// <summary>Straight lines to both neighbours, with a corner between them.</summary>
    Linear = 1,

    /// <summary>A smooth bend that follows from the neighbours.</summary>
    AutoSmooth = 2,
}
