using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Gulls;

/// <summary>A gull that flies in a ring for ever, through the children of an object. It is built facing backwards.</summary>
public sealed class FlyingGull : Component
{
    /// <summary>Metres, as a ruler has them from one point to the next.</summary>
    private const float ShortestChord = 0.001f;

    /// <summary>Share of a stretch that it looks ahead.</summary>
    private const float LookAhead = 0.01f;

    /// <summary>In m/s, on the straight line from point to point.</summary>
    public float Speed = 5f;

    public Transform? PathParent;

    private Vector3[] _controlPoints = [];
    private int _currentSegment;
    private float _t;

    protected override void OnStart()
    {
        if (PathParent is null) return;
        _controlPoints = [.. PathParent.Object.Children.Select(static point => point.Transform.Position)];

        // They are for whoever makes the level.
        foreach (MeshRenderer mark in PathParent.Object.GetAllInChildren<MeshRenderer>()) mark.IsEnabled = false;
    }

    protected override void OnFrame()
    {
        if (_controlPoints.Length == 0) return;
        float chord = Vector3.Distance(GetPoint(0), GetPoint(1));
        _t += Speed * World.Clock.FrameTime / (chord < ShortestChord ? 0.01f : chord);
        if (_t >= 1f)
        {
            _t = 0f;
            _currentSegment = (_currentSegment + 1) % _controlPoints.Length;
        }

        Vector3 place = GetPlace(_t);
        Vector3 way = GetPlace(_t + LookAhead) - place;
        Transform.Position = place;
        if (way.Length() > Rotations.SmallestLength) Transform.Rotation = Rotations.Look(-way);
    }

    private Vector3 GetPlace(float t) => Vectors.CatmullRom(GetPoint(-1), GetPoint(0), GetPoint(1), GetPoint(2), t);

    /// <param name="step">From the point where the present stretch begins.</param>
    private Vector3 GetPoint(int step) => _controlPoints[(_currentSegment + step + _controlPoints.Length) % _controlPoints.Length];
}
