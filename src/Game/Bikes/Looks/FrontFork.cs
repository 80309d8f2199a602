using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>The sliding part of a fork, which keeps to its wheel.</summary>
public sealed class FrontFork : WheelFollower
{
    public Transform? VisualWheel;

    /// <summary>The direction that it slides along, in its own axes.</summary>
    public Vector3 Slide = Vector3.UnitY;

    private Vector3 _baseLocalPosition;
    private bool _hasBase;

    /// <summary>Takes the fork off for the rest of the ride.</summary>
    public void Disable()
    {
        foreach (MeshRenderer renderer in Object.GetAllInChildren<MeshRenderer>()) renderer.IsEnabled = false;
        IsEnabled = false;
    }

    /// <summary>The same for another object, which stands where this one does.</summary>
    public FrontFork Copy() => new() { VisualWheel = VisualWheel, Slide = Slide, _baseLocalPosition = _baseLocalPosition, _hasBase = true };

    /// <summary>For a bike that has got another size.</summary>
    public void RefreshBasePosition() => _baseLocalPosition = Transform.LocalPosition;

    protected override void OnWake()
    {
        if (!_hasBase) RefreshBasePosition();
        if (VisualWheel is null) IsEnabled = false;
    }

    protected override void OnFrame()
    {
        Vector3 atRest = Transform.Parent!.ToWorldPoint(_baseLocalPosition);
        Vector3 axis = Transform.ToWorldDirection(Slide);
        Transform.Position = atRest + axis * Vector3.Dot(VisualWheel!.Position - atRest, axis);
    }
}
