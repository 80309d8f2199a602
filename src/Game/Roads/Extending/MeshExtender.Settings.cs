using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Its numbers, as levels store them.</summary>
public sealed partial class MeshExtender
{
    /// <summary>The length along x that is wanted, in metres.</summary>
    public float xSize = 20f;

    /// <summary>The length along y that is wanted, in metres.</summary>
    public float ySize = 20f;

    /// <summary>The length along z that is wanted, in metres.</summary>
    public float zSize = 20f;

    public bool extendX;
    public bool extendY;
    public bool extendZ = true;

    /// <summary>How often the middle is repeated along x, where copies are counted.</summary>
    public int xCopies = 4;

    /// <summary>How often the middle is repeated along y, where copies are counted.</summary>
    public int yCopies = 4;

    /// <summary>How often the middle is repeated along z, where copies are counted.</summary>
    public int zCopies = 4;

    public AxisSettings xAxis = new();
    public AxisSettings yAxis = new();
    public AxisSettings zAxis = new();
    public SplineSettings spline = new();
    public DetectionSettings detection = new();
    public NoiseSettings noise = new();
    public OutputSettings output = new();
    public ColliderSettings colliderSettings = new();

    /// <summary>Tells the developers' log what each build has made of these numbers.</summary>
    public bool showDiagnostics;

    /// <summary>What is repeated; none for the first mesh that its object, or one below it, shows.</summary>
    public Mesh? sourceMesh;

    /// <summary>One for each of the source's lists of triangles; none for those that the source is shown with.</summary>
    public List<Material?> sourceMaterials = [];

    /// <summary>The spline as it lies on the ground, in its object's own space. "forge bake" finds it.</summary>
    public Spline? detectedPath;
}
