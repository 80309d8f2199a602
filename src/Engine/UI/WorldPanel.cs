using System.Numerics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>
/// A piece of an interface that stands in the world, such as a name over a bike. What stands before it hides it.
/// It takes no touches.
/// </summary>
public sealed class WorldPanel : Component
{
    /// <summary>Units of the interface in a metre: type of height 32 is 32 cm high with 100 of them.</summary>
    public float UnitsPerMetre = 100f;

    public SpriteFacing Facing = SpriteFacing.Camera;

    /// <summary>What it shows, with its pivot at the object's origin.</summary>
    public UIElement Content { get; } = new("panel") { IsGenerated = true, Rect = { SizeDelta = Vector2.Zero } };

    protected internal override void OnEnabled()
    {
        Content.IsActiveItself = true;
        if (Content.Scene is null) Object.Scene!.Add(Content);
        World.UI.Panels.Add(this);
    }

    protected internal override void OnDisabled()
    {
        Content.IsActiveItself = false;
        World.UI.Panels.Remove(this);
    }

    protected internal override void OnDestroyed() => Content.Destroy();

    /// <summary>From units of the interface to the world, for an eye.</summary>
    internal Matrix4x4 ToWorld(in Matrix4x4 eye)
    {
        (Vector3 right, Vector3 up) = Facing.FindAxes(Transform, eye);
        (right, up) = (right / UnitsPerMetre, up / UnitsPerMetre);
        Vector3 ahead = Vector3.Cross(right, up);
        Vector3 place = Transform.Position;
        return new Matrix4x4(right.X, right.Y, right.Z, 0f, up.X, up.Y, up.Z, 0f, ahead.X, ahead.Y, ahead.Z, 0f, place.X, place.Y, place.Z, 1f);
    }
}
