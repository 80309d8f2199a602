/*
 * Walks through all colliders at and below the source root, turns the place of each into a path of
 * names, follows that path below the target root and adds a new collider there. Source objects
 * whose paths read the same share one target object. Colliders that the target already has stay,
 * so a second run adds a second set.
 */
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

/// <summary>Gives one hierarchy of objects the colliders of another, each on the object at the same path of names.</summary>
public static class ColliderCopyUtility
{
    /// <param name="removeFromSource">Moves the colliders instead of copying them.</param>
    public static void CopyColliders(SceneObject sourceRoot, SceneObject targetRoot, bool removeFromSource)
    {
        List<Collider> colliders = sourceRoot.GetAllInChildren<Collider>(includeInactive: true);
        foreach (Collider collider in colliders)
        {
            if (GetRelativePathOrNull(collider.Transform, sourceRoot.Transform) is not { } path) continue;
            // An empty path means the collider sits on the source root itself. Splitting it would
            // still give one empty name and lead to a child instead of the target root.
            SceneObject target = path.Length == 0 ? targetRoot : FindOrCreateTransform(targetRoot.Transform, path).Object;
            CopyColliderComponent(collider, target);
        }

        // Removal waits until all are copied: if one is of a kind that can't be copied, the
        // exception leaves the source whole.
        if (!removeFromSource) return;
        foreach (Collider collider in colliders) collider.Destroy();
    }

    /// <summary>The names from below the root down to a child, with slashes between them; none if it lies elsewhere.</summary>
    public static string? GetRelativePathOrNull(Transform? child, Transform? root)
    {
        if (child is null || root is null) return null;
        string path = "";
        for (Transform? at = child; at is not null; at = at.Parent)
        {
            // Checked before the name is added, so the root's own name stays out and the root
            // itself gives an empty path. Wheel in Body below the root gives "Wheel", then
            // "Body/Wheel".
            if (at == root) return path;
            path = path.Length == 0 ? at.Object.Name : $"{at.Object.Name}/{path}";
        }

        return null;
    }

    /// <summary>
    /// Makes only what is missing: for "Body/Wheel" where Body exists, just Wheel. New objects get
    /// a name and no pose from the source.
    /// </summary>
    public static Transform FindOrCreateTransform(Transform root, string path)
    {
        SceneObject at = root.Object;
        foreach (string name in path.Split('/'))
        {
            SceneObject? next = at.FindChild(name);
            if (next is null) at.Children.Add(next = new SceneObject(name));
            at = next;
        }

        return at.Transform;
    }

    public static void CopyColliderComponent(Collider src, SceneObject target)
    {
        Collider copy = src switch
        {
            BoxCollider box => new BoxCollider { Centre = box.Centre, Size = box.Size },
            SphereCollider ball => new SphereCollider { Centre = ball.Centre, Radius = ball.Radius },
            CapsuleCollider capsule => new CapsuleCollider
            {
                Centre = capsule.Centre,
                Radius = capsule.Radius,
                Height = capsule.Height,
                Direction = capsule.Direction,
            },
            MeshCollider mesh => new MeshCollider { Mesh = mesh.Mesh, IsConvex = mesh.IsConvex },
            _ => throw new NotSupportedException($"Colliders of type {src.GetType().Name} can't be copied."),
        };
        (copy.IsTrigger, copy.Material, copy.IsEnabled) = (src.IsTrigger, src.Material, src.IsEnabled);
        target.Components.Add(copy);
    }
}
