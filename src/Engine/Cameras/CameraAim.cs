using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>Turns a camera so that its subject is in the middle of the picture. A new subject is there without delay.</summary>
public sealed class CameraAim
{
    /// <summary>Metres from the subject to the point that is looked at, in the subject's frame.</summary>
    public Vector3 Offset;

    /// <summary>Seconds to make up nearly all of a turn to the side. 0 is at once.</summary>
    public float HorizontalDamping = 0.5f;

    /// <summary>Seconds to make up nearly all of a turn up or down.</summary>
    public float VerticalDamping = 0.5f;

    private SceneObject? _subject;
    private Vector2 _goal;

    internal void Turn(Transform camera, SceneObject? subject, Vector3 up, float seconds, bool cuts)
    {
        cuts |= subject != _subject;
        _subject = subject;
        if (subject is null) return;

        Vector3 way = GetPoint(subject) - camera.Position;
        if (way.Length() <= Rotations.SmallestLength) return;

        Quaternion upright = Rotations.Between(Vector3.UnitY, up);
        Vector2 goal = GetHeading(way, upright);
        Vector2 heading = cuts ? goal : goal - GetLag(GetHeading(camera.Forward, upright), goal, seconds);
        camera.Rotation = upright * Rotations.FromEuler(new Vector3(heading.Y, heading.X, 0f));
        _goal = goal;
    }

    internal Vector3 GetPoint(SceneObject subject) => subject.Transform.Position + subject.Transform.ToWorldDirection(Offset);

    /// <summary>Degrees to the side and downwards.</summary>
    private static Vector2 GetHeading(Vector3 direction, Quaternion upright)
    {
        Vector3 local = Vector3.Transform(Vector3.Normalize(direction), Quaternion.Conjugate(upright));
        return new Vector2(MathF.Atan2(local.X, local.Z), -MathF.Asin(Math.Clamp(local.Y, -1f, 1f))) * Rotations.ToDegrees;
    }

    private Vector2 GetLag(Vector2 heading, Vector2 goal, float seconds) => new(
        Lag.After(Numbers.ShortestTurn(heading.X, _goal.X), Numbers.ShortestTurn(_goal.X, goal.X), HorizontalDamping, seconds),
        Lag.After(_goal.Y - heading.Y, goal.Y - _goal.Y, VerticalDamping, seconds));
}
