using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom;

/// <summary>Keeps beside a thing that moves along z, a little ahead of it.</summary>
public sealed class SideView : Component
{
    private const float Ahead = 2.4f;

    [NotStored]
    public SceneObject? Target;

    protected override void OnLateFrame()
    {
        if (!Target.IsAlive()) return;
        Vector3 eye = Transform.Position;
        Transform.Position = eye with { Z = Target.Transform.Position.Z + Ahead };
        Transform.LookAt(new Vector3(0f, 1.35f, Transform.Position.Z), Vector3.UnitY);
    }
}
