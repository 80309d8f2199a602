using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Shell;

public static partial class ExtensionMehtods
{
    public static T GetOrAddComponent<T>(this SceneObject thing)
        where T : Component, new() => thing.GetOrAdd<T>();

    /// <inheritdoc cref="Helpers.Destroy"/>
    public static void DestroySmart(this object? thing) => Helpers.Destroy(thing);

    /// <summary>Destroys all direct children at the end of the frame, but for those marked with <see cref="DontDestroyChildren"/>.</summary>
    public static void DestroyAllChildren(this SceneObject parent)
    {
        for (int i = parent.Children.Count - 1; i >= 0; i--)
        {
            if (parent.Children[i].Get<DontDestroyChildren>() is null) parent.Children[i].Destroy();
        }
    }

    /// <summary>Destroys all direct children within this call.</summary>
    public static void DestroyAllChildrenImmediate(this SceneObject parent)
    {
        foreach (SceneObject child in parent.Children.ToArray()) child.DestroyNow();
    }

    public static void ResetLocalValues(this Transform transform)
    {
        transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        transform.LocalScale = Vector3.One;
    }

    /// <summary>Whether a point lies in a collider or on its surface.</summary>
    public static bool IsPointInside(this Collider? collider, Vector3 point)
    {
        const float reach = 1e-5f;
        return collider.IsAlive() && Vector3.DistanceSquared(collider.GetClosestPoint(point), point) < reach * reach;
    }

    /// <param name="emission">Particles per second.</param>
    public static void SetEmission(this ParticleSystem system, float emission) => system.Rate = emission;

    public static void SetAlpha(this Graphic graphic, float alpha) => graphic.Colour = graphic.Colour.WithAlpha(alpha);

    /// <summary>Whether a department of the shop holds things for the rider to wear.</summary>
    public static bool IsEquipmentSlot(this ShopCategoryType type) => type is ShopCategoryType.Head or ShopCategoryType.Torso or ShopCategoryType.Legs;
}
