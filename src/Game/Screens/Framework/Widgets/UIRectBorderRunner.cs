using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>Lets glints run along the border of its element, to draw the eye there. They run in real time.</summary>
public sealed class UIRectBorderRunner : Component
{
    /// <summary>The corners in the order in which they are passed, and the way along the side that leads to each.</summary>
    private static readonly Vector2[] CORNER_SIGNS = [new(1f, 1f), new(1f, -1f), new(-1f, -1f), new(-1f, 1f)];
    private static readonly Vector2[] SIDE_DIRECTIONS = [new(1f, 0f), new(0f, -1f), new(-1f, 0f), new(0f, 1f)];

    /// <summary>Seconds for one lap; 0 stands still.</summary>
    public float lapDuration = 3f;

    public bool clockwise = true;
    public float cornerRadius = 10f;

    /// <summary>How far outside the border they run; inside, where negative.</summary>
    public float offset;

    /// <summary>Where on the lap they begin, from 0 to 1.</summary>
    public float startPosition;

    /// <summary>They spread evenly over the lap.</summary>
    public Head[] heads = [];

    /// <summary>Turns each along its way.</summary>
    public bool alignToPath;

    /// <summary>Degrees a second that they turn besides.</summary>
    public float spin = 90f;

    /// <summary>The part of their size by which they swell and shrink.</summary>
    public float pulseAmount = 0.12f;

    /// <summary>How often they do so in a second.</summary>
    public float pulseSpeed = 3f;

    private float _lap;

    /// <summary>Where a place of the lap lies.</summary>
    /// <param name="t">Whole laps count as none.</param>
    /// <param name="tangent">The way ahead from there.</param>
    public Vector2 Evaluate(in Rectangle rect, float t, out Vector2 tangent)
    {
        Vector2 size = Vector2.Max(Vector2.Zero, rect.Size + new Vector2(2f * offset));
        float radius = Radius(rect);
        Vector2 straight = size - new Vector2(2f * radius);
        float arc = radius * MathF.PI * 0.5f;
        float perimeter = 2f * (straight.X + straight.Y) + 4f * arc;
        tangent = Vector2.UnitX;
        if (perimeter <= 0f) return rect.Centre;

        float share = t - MathF.Floor(t);
        float distance = perimeter * (clockwise ? share : 1f - share);
        Vector2 point = Vector2.Zero;
        for (int side = 0; side < 4; side++)
        {
            float length = side % 2 == 0 ? straight.X : straight.Y;
            Vector2 ahead = SIDE_DIRECTIONS[side], outwards = new(-ahead.Y, ahead.X);
            Vector2 corner = (size * 0.5f - new Vector2(radius)) * CORNER_SIGNS[side];
            if (distance <= length)
            {
                point = corner - ahead * (length - distance) + outwards * radius;
                tangent = ahead;
                break;
            }

            distance -= length;
            if (distance <= arc || side == 3)
            {
                (float sin, float cos) = MathF.SinCos(radius > 0f ? MathF.Min(distance, arc) / radius : 0f);
                point = corner + (ahead * sin + outwards * cos) * radius;
                tangent = ahead * cos - outwards * sin;
                break;
            }

            distance -= arc;
        }

        if (!clockwise) tangent = -tangent;
        return rect.Centre + point;
    }

    /// <summary>Of the corners on their way.</summary>
    public float Radius(in Rectangle rect)
    {
        Vector2 size = rect.Size + new Vector2(2f * offset);
        return Math.Clamp(cornerRadius + offset, 0f, MathF.Max(0f, MathF.Min(size.X, size.Y) * 0.5f));
    }

    protected override void OnEnabled()
    {
        _lap = startPosition;
        PlaceHeads();
    }

    protected override void OnFrame()
    {
        if (lapDuration > 0f) _lap = (_lap + World.Clock.UnscaledFrameTime / lapDuration) % 1f;
        PlaceHeads();
    }

    private void PlaceHeads()
    {
        Rectangle area = ((UIElement)Object).Rect.Area;
        float time = (float)World.Clock.UnscaledTime;
        float size = 1f + pulseAmount * MathF.Sin(time * pulseSpeed * MathF.Tau);
        for (int i = 0; i < heads.Length; i++)
        {
            if (heads[i].head is not { } head) continue;
            Vector2 point = Evaluate(area, _lap + (float)i / heads.Length, out Vector2 tangent);
            float turn = (alignToPath ? float.RadiansToDegrees(MathF.Atan2(tangent.Y, tangent.X)) : 0f) + time * spin;
            head.LocalPosition = new Vector3(point, head.LocalPosition.Z);
            head.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, turn));
            head.LocalScale = new Vector3(size, size, 1f);
            if (heads[i].trail is { } trail) trail.Particles.Shape.Position = new Vector3((point - area.Centre) / MathF.Max(1f, trail.UnitsPerMetre), 0f);
        }
    }

    /// <param name="head">What runs. It belongs to the element whose border it runs along.</param>
    /// <param name="trail">Its particles begin where it is. It stands in the middle of that element.</param>
    public sealed class Head(Transform? head, ParticleImage? trail = null)
    {
        public Transform? head = head;
        public ParticleImage? trail = trail;
    }
}
