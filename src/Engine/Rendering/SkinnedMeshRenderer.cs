using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>Shows a mesh that other objects, its bones, carry and bend.</summary>
public sealed partial class SkinnedMeshRenderer : MeshDrawable
{
    /// <summary>In the order that the mesh counts them. What belongs to a missing one stays with this object.</summary>
    public List<Transform?> Bones = [];

    private readonly FormMixer _forms = new();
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

    /// <summary>How much of one of the mesh's other forms it shows, 0 to 100.</summary>
    public void SetForm(int form, float percent) => _forms.Set(form, percent);

    protected internal override void Draw(DrawList list)
    {
        if (Mesh is not { } plain) return;
        Mesh mesh = _forms.Mix(plain);
        if (_moves.Length != mesh.BindPoses.Count) _moves = new Matrix4x4[mesh.BindPoses.Count];
        Matrix4x4 toMesh = Transform.WorldToLocal;
        for (int i = 0; i < _moves.Length; i++) _moves[i] = mesh.BindPoses[i] * PlaceOf(i) * toMesh;

        // Only the choice between two meshes needs its room, which all bones are asked for.
        Draw(list, mesh, mesh.Far is null ? Bounds.Empty : WorldBounds, Transform.LocalToWorld, _moves);
    }

    private ref readonly Matrix4x4 PlaceOf(int bone)
    {
        Transform? found = bone < Bones.Count ? Bones[bone] : null;
        return ref (found ?? Transform).LocalToWorld;
    }
}
