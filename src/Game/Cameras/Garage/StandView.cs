using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>
/// Films what stands on a <see cref="ShowStand"/> so that it is seen whole in the middle of the free part of the screen, whatever the shape
/// of both. On the object of a virtual camera; all places are those of the room around it.
/// </summary>
public sealed class StandView : Component
{
    public ShowStand? Stand;

    /// <summary>What is looked at.</summary>
    public Vector3 Subject = new(0f, 0.5f, 0f);

    /// <summary>Metres to the sides and upwards that have to be seen.</summary>
    public Vector2 Room = new(2.7f, 2.4f);

    /// <summary>Degrees that the stand is turned by for this view.</summary>
    public float Heading = 26f;

    /// <summary>Something else moves the eye, which is only led to the subject.</summary>
    public bool IsMoved;

    private const float UsualAspect = 16f / 9f;

    private VirtualCamera _camera = null!;
    private Vector3 _eye;
    private float _openedTo;

    protected override void OnWake()
    {
        _camera = Object.Get<VirtualCamera>()!;
        _eye = Transform.LocalPosition;
    }

    protected override void OnEnabled()
    {
        Stand?.TurnTo(Heading);
        _openedTo = 0f;
        Film();
    }

    protected override void OnLateFrame() => Film();

    private void Film()
    {
        Rectangle free = FindFreePart(out float aspect);
        Vector3 eye = IsMoved ? Transform.LocalPosition : Subject + Raise(_eye - Subject);
        Vector3 way = Subject - eye;
        float distance = way.Length();
        if (distance <= Rotations.SmallestLength) return;

        // How far the picture opens at a metre from the eye, upwards from its middle.
        float slope = MathF.Max(Room.Y / (2f * distance * free.Height), Room.X / (2f * distance * free.Width * aspect));
        Vector2 aside = (free.Centre * 2f - Vector2.One) * slope * new Vector2(aspect, 1f);
        Quaternion turn = Rotations.Look(way)
            * Rotations.FromEuler(new Vector3(MathF.Atan(aside.Y), -MathF.Atan(aside.X), 0f) * Rotations.ToDegrees);
        Transform.SetLocalPose(eye, turn);

        // A blow may close the lens for a moment: it is left alone unless the screen has changed.
        // On screens that are narrower than usual, cameras open it further by themselves.
        float opening = 2f * MathF.Atan(slope * MathF.Min(1f, aspect / UsualAspect)) * Rotations.ToDegrees;
        if (MathF.Abs(opening - _openedTo) < 0.01f) return;
        _camera.Lens.FieldOfView = _openedTo = opening;
    }

    /// <summary>The player looks from higher up, or from lower down.</summary>
    private Vector3 Raise(Vector3 way)
    {
        float pitch = Stand?.Pitch ?? 0f;
        Vector3 side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        return Vector3.Transform(way, Quaternion.CreateFromAxisAngle(side, -pitch * Rotations.ToRadians));
    }

    /// <summary>In shares of the screen.</summary>
    private Rectangle FindFreePart(out float aspect)
    {
        Vector2 screen = new(Math.Max(1, World.Application.Screen.Width), Math.Max(1, World.Application.Screen.Height));
        aspect = screen.X / screen.Y;
        if (Stand?.FreePart is not { IsActive: true } part) return new Rectangle(0f, 0f, 1f, 1f);
        Rectangle area = part.Rect.ScreenArea;
        if (area.Width < 1f || area.Height < 1f) return new Rectangle(0f, 0f, 1f, 1f);
        return new Rectangle(area.X / screen.X, area.Y / screen.Y, area.Width / screen.X, area.Height / screen.Y);
    }
}
