using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Cameras;

/// <summary>Where a camera stands, what it looks at, if anything, and through which lens.</summary>
internal readonly record struct CameraView(Vector3 Position, Quaternion Rotation, Lens Lens, Vector3? Subject)
{
    /// <summary>Passes from one view to another. What both look at stays in the picture on the way.</summary>
    public static CameraView Blend(in CameraView a, in CameraView b, float t, Vector3 up)
    {
        Vector3 position = Vector3.Lerp(a.Position, b.Position, t);
        Lens lens = Lens.Blend(a.Lens, b.Lens, t);
        if (a.Subject is not { } from || b.Subject is not { } to)
        {
            return new CameraView(position, Quaternion.Slerp(a.Rotation, b.Rotation, t), lens, b.Subject);
        }

        Vector3 subject = Vector3.Lerp(from, to, t);
        Quaternion astray = Quaternion.Slerp(a.GetTurnFromSubject(up), b.GetTurnFromSubject(up), t);
        return new CameraView(position, Rotations.Look(subject - position, up) * astray, lens, subject);
    }

    private Quaternion GetTurnFromSubject(Vector3 up) => Quaternion.Conjugate(Rotations.Look(Subject!.Value - Position, up)) * Rotation;
}
