using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Staging;

/// <summary>
/// Scenery that passes by without end: its children stand in a row ahead, equally far apart, and whoever has passed the front joins at
/// the back.
/// </summary>
public sealed class RollingEnvironment : Component
{
    /// <summary>Metres a second.</summary>
    public float MovingSpeed = 50f;

    private (Transform Place, RandomizeContents? Contents)[] _pieces = [];
    private float _distance;
    private float _front;

    protected override void OnStart()
    {
        if (Object.Children.Count < 2) return;
        _pieces = [.. Object.Children.Select(static piece => (piece.Transform, piece.Get<RandomizeContents>()))];
        _distance = Vector3.Distance(_pieces[0].Place.Position, _pieces[1].Place.Position);
        _front = _pieces[0].Place.Position.Z;
    }

    protected override void OnFrame()
    {
        float step = MovingSpeed * World.Clock.FrameTime;
        foreach ((Transform place, RandomizeContents? contents) in _pieces)
        {
            if (!place.Object.IsAlive()) continue;
            Vector3 next = place.Position with { Z = place.Position.Z - step };
            bool hasPassed = next.Z + _distance < _front;
            if (hasPassed) next.Z += _distance * _pieces.Length;
            place.Position = next;
            if (hasPassed) contents?.Randomize();
        }
    }
}
