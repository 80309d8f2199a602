using System.Numerics;
using Korvalo.Engine.Animation.Rigs;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Rider;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>Lets loose parts and the rider's hip go up and down as a <see cref="Spring"/> does, while hands and feet stay where they are.</summary>
public sealed class BikeBouncer : Component
{
    /// <summary>How far it is away from this object is how far they go.</summary>
    public Transform? BounceTarget;

    public Transform[] ObjectsToBounce = [];

    private DriverAnimations? _driverAnimations;
    private Vector3[] _originalLocalPositions = [];
    private int _driverIndex = -1;

    protected override void OnWake()
    {
        _driverAnimations = Object.Get<DriverAnimations>();
        _originalLocalPositions = Array.ConvertAll(ObjectsToBounce, static part => part.LocalPosition);
        _driverIndex = Array.FindIndex(ObjectsToBounce, static part => part.Object.Get<RigBuilder>() is not null);
    }

    protected override void OnLateFrame()
    {
        if (!(BounceTarget?.Object).IsAlive()) return;
        Vector3 way = BounceTarget!.Position - Transform.Position;
        for (int i = 0; i < ObjectsToBounce.Length; i++)
        {
            float height = ObjectsToBounce[i].ToLocalDirection(way).Y;
            if (i == _driverIndex) _driverAnimations?.SetHipOffset(height);
            else ObjectsToBounce[i].LocalPosition = _originalLocalPositions[i] + Vector3.UnitY * height;
        }
    }
}
