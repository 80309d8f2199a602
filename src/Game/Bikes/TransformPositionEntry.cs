using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Where a part of the rider's hold belongs on a bike of another size.</summary>
public sealed class TransformPositionEntry
{
    public Transform? target;
    public Vector3 localPosition;
}
