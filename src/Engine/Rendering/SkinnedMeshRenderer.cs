using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>Shows a mesh that other objects, its bones, carry and bend.</summary>
public sealed class SkinnedMeshRenderer : MeshDrawable
{
    /// <summary>In the order that the mesh counts them. What belongs to a missing one stays with this object.</summary>
    public List<Transform?> Bones = [];

    private Matrix4x4[] _moves = [];

    public override Bounds WorldBounds
    {
        get
        {
            if (Mesh is null) return Bounds.Empty;
            IReadOnlyList<Bounds> rooms = Mesh.BoneBounds;
            Bounds whole = Bounds.Empty;
            for (int i = 0; i < rooms.Count; i++) whole = whole.Include(rooms[i].Through(PlaceOf(i)));
            return whole;
        }
    }

    protected internal override void Draw(DrawList list)
    {
        if (Mesh is not { } mesh) return;
        if (_moves.Length != mesh.BindPoses.Count) _moves = new Matrix4x4[mesh.BindPoses.Count];
        Matrix4x4 toMesh = Transform.WorldToLocal;
        for (int i = 0; i < _moves.Length; i++) _moves[i] = mesh.BindPoses[i] * PlaceOf(i) * toMesh;
        Draw(list, mesh, Transform.LocalToWorld, _moves);
    }

    private ref readonly Matrix4x4 PlaceOf(int bone)
    {
        Transform? found = bone < Bones.Count ? Bones[bone] : null;
        return ref (found ?? Transform).LocalToWorld;
    }
}
