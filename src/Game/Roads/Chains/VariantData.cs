using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Chains;

/// <summary>A kind of piece as one build sees it.</summary>
internal sealed class VariantData
{
    /// <summary>In metres: nothing shorter can be laid, nor laid along.</summary>
    public const float MIN_LENGTH = 0.0001f;

    /// <param name="mesh">Nobody else has it.</param>
    public VariantData(Mesh mesh, int axisIndex, Material?[] materials)
    {
        mesh.RecalculateBounds();
        (Mesh, Materials) = (mesh, materials);
        (Min, Max) = (mesh.Bounds.Min[axisIndex], mesh.Bounds.Max[axisIndex]);
    }

    public Mesh Mesh { get; }

    /// <summary>One for each list of triangles.</summary>
    public Material?[] Materials { get; }

    /// <summary>Where it begins along its axis.</summary>
    public float Min { get; }

    public float Max { get; }

    public float Length => Max - Min;
}
