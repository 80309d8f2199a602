using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>Shows a mesh at the place of its object.</summary>
public sealed class MeshRenderer : StiffDrawable
{
    protected internal override void Draw(DrawList list)
    {
        if (Mesh is not null) Draw(list, Mesh, WorldBounds, Transform.LocalToWorld);
    }

    private protected override Bounds Measure(Mesh mesh) => mesh.Bounds.Through(Transform.LocalToWorld);
}
