using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Gives one hierarchy of objects the colliders of another, each on the object that has the same place and name there.</summary>
public static class ColliderCopyUtility
{
    /// <param name="targetRoot">Objects that are missing below it are added, as far from their parents as in the source.</param>
    /// <param name="removeFromSource">Moves the colliders instead of copying them.</param>
    public static void CopyColliders(SceneObject sourceRoot, SceneObject targetRoot, bool removeFromSource)
    {
        List<Collider> colliders = sourceRoot.GetAllInChildren<Collider>(includeInactive: true);
        var partners = new Dictionary<SceneObject, SceneObject> { [sourceRoot] = targetRoot };
        foreach (Collider collider in colliders) CopyColliderComponent(collider, FindOrAddPartner(collider.Object, partners));
        if (!removeFromSource) return;
        foreach (Collider collider in colliders) collider.Destroy();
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

    /// <param name="partners">For each object of the source that has one. Of several with the same name each gets its own.</param>
    private static SceneObject FindOrAddPartner(SceneObject source, Dictionary<SceneObject, SceneObject> partners)
    {
        if (partners.TryGetValue(source, out SceneObject? partner)) return partner;
        SceneObject parent = FindOrAddPartner(source.Parent!, partners);
        partner = parent.Children.FirstOrDefault(child => child.Name == source.Name && !partners.ContainsValue(child));
        if (partner is null)
        {
            partner = new SceneObject(source.Name) { Tag = source.Tag, IsActiveItself = source.IsActiveItself };
            partner.Transform.SetLocalPose(source.Transform.LocalPosition, source.Transform.LocalRotation);
            partner.Transform.LocalScale = source.Transform.LocalScale;
            parent.Children.Add(partner);
        }

        return partners[source] = partner;
    }
}
