using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom;

/// <summary>Keeps beside a thing that moves along z, a little ahead of it.</summary>
public sealed class SideView : Component
{
    private const float Ahead = 2.4f;
    private const float RidingHeight = 0.8f;

    [NotStored]
    public SceneObject? Target;

    /// <summary>Goes up and down with it, too.</summary>
    public bool FollowsHeight;

    private float _height;

    protected override void OnLateFrame()
    {
        if (!Target.IsAlive()) return;
        Vector3 eye = Transform.Position;
        float climb = FollowsHeight ? (Target.Transform.Position.Y - RidingHeight - _height) * MathF.Min(1f, World.Clock.FrameTime * 3f) : 0f;
        _height += climb;
        Transform.Position = new Vector3(eye.X, eye.Y + climb, Target.Transform.Position.Z + Ahead);
        Transform.LookAt(new Vector3(0f, _height + 1.35f, Transform.Position.Z), Vector3.UnitY);
    }
}
