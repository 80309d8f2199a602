using System.Numerics;
using Korvalo.Engine.Cameras;

namespace Korvalo.Game.Cameras;

/// <summary>How far a virtual camera trails behind what it follows and looks at. Nothing of it is no lag at all.</summary>
internal readonly record struct Dampings(Vector3 Follow, float Horizontal, float Vertical)
{
    public static Dampings Of(VirtualCamera camera) => new(
        (camera.Body as FollowBody)?.Damping ?? Vector3.Zero,
        camera.Aim?.HorizontalDamping ?? 0f,
        camera.Aim?.VerticalDamping ?? 0f);

    public void GiveTo(VirtualCamera camera)
    {
        if (camera.Body is FollowBody body) body.Damping = Follow;
        if (camera.Aim is not { } aim) return;
        aim.HorizontalDamping = Horizontal;
        aim.VerticalDamping = Vertical;
    }
}
