using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Chains;

/// <summary>Its numbers, as levels store them.</summary>
public sealed partial class SplineMeshChain
{
    /// <summary>The kinds of pieces. Each takes up its own length.</summary>
    public List<Variant> variants = [];

    /// <summary>One for each of a piece's lists of triangles, for all kinds that have none of their own.</summary>
    public List<Material?> materials = [];

    /// <summary>The axis along which the pieces were modelled.</summary>
    public Axis pieceAxis = Axis.X;

    /// <summary>Where the spline is; none for its own object.</summary>
    public SplineContainer? splineContainer;

    /// <summary>In metres: how far the chain lies beside the spline.</summary>
    public float offset;

    /// <summary>Keeps pieces upright on slopes.</summary>
    public bool yRotationOnly;

    /// <summary>Fills the whole spline.</summary>
    public bool useSplineLength = true;

    /// <summary>In metres, where the spline doesn't set it. Longer chains go straight on beyond the spline.</summary>
    public float length = 20f;

    /// <summary>From and to in percent of the level's route, which is followed in place of a spline; that holds where both are equal.</summary>
    public Vector2 levelPathRange;

    /// <summary>Who gives way so that the chain ends just where it should. Pieces only ever become shorter.</summary>
    public FitMode fit = FitMode.SquashAll;

    /// <summary>In metres: how far each piece reaches into the one before it, at most half of the shorter one.</summary>
    public float overlap;

    public NoiseSettings noise = new();

    /// <summary>Decides which pieces are picked where none are stored.</summary>
    public int seed = 1;

    /// <summary>Never picks one kind twice in a row, if there are several.</summary>
    public bool avoidRepeats = true;

    /// <summary>How many of the picked pieces run back to front, from 0 to 1.</summary>
    public float mirrorChance;

    /// <summary>The pieces from first to last. More are picked where it is too short.</summary>
    public List<Piece> sequence = [];

    public ColliderMode colliderMode = ColliderMode.None;
}
